# The game, the local world, the tools, the tests and the benchmarks.

file(GLOB_RECURSE game_sources CONFIGURE_DEPENDS src/*.cpp)
list(FILTER game_sources EXCLUDE REGEX "src/(runtime/|start/EntryPoint\\.cpp)")
add_library(game STATIC ${game_sources})
target_link_libraries(game PUBLIC runtime)
compile_by_folder(game ${game_sources})
target_precompile_headers(game PRIVATE <cmake/Common.h>)

# The wire keys are all that the local world shares with the game.
file(GLOB_RECURSE world_sources CONFIGURE_DEPENDS localworld/*.cpp)
list(FILTER world_sources EXCLUDE REGEX "localworld/main\\.cpp")
add_library(world STATIC ${world_sources})
target_link_libraries(world PUBLIC runtime PkgConfig::HTTPLIB)
target_precompile_headers(world PRIVATE <cmake/Common.h>)

# The program finds its package beside itself: the files as they are edited, but all pictures checked and in one file.
set(package ${CMAKE_BINARY_DIR}/package)
if(IS_SYMLINK ${package})
    file(REMOVE ${package})
endif()
file(MAKE_DIRECTORY ${package})
file(GLOB assets RELATIVE ${CMAKE_SOURCE_DIR}/assets CONFIGURE_DEPENDS assets/*)
list(REMOVE_ITEM assets art content)
foreach(asset ${assets})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/assets/${asset} ${package}/${asset} SYMBOLIC)
endforeach()
file(GLOB_RECURSE art CONFIGURE_DEPENDS assets/art/*.txt)
add_executable(packart tools/packart.cpp src/runtime/layout/ArtText.cpp)
target_include_directories(packart PRIVATE src)
target_link_libraries(packart PRIVATE fmt::fmt)
add_custom_command(OUTPUT ${package}/art.txt DEPENDS packart ${art}
    COMMAND packart ${CMAKE_SOURCE_DIR}/assets/art ${package}/art.txt)
add_custom_target(art DEPENDS ${package}/art.txt)

# The local world finds its tables there, too.
file(CREATE_LINK ${CMAKE_SOURCE_DIR}/localworld/tables ${CMAKE_BINARY_DIR}/tables SYMBOLIC)

include(cmake/content.cmake)

# A program and what it is linked with. It comes with the package and with what the local world serves.
function(add_linked name main)
    add_executable(${name} ${main})
    target_link_libraries(${name} PRIVATE ${ARGN})
    add_dependencies(${name} art)
    # The world's features register themselves, so nothing refers to some of its files.
    set_target_properties(${name} PROPERTIES LINK_LIBRARY_OVERRIDE_world WHOLE_ARCHIVE)
    set_target_properties(${name} PROPERTIES LINK_DEPENDS ${packed})
endfunction()

add_linked(ormsgate src/start/EntryPoint.cpp game)
add_linked(localworld localworld/main.cpp world)
include(cmake/install.cmake)

# Plays the game by itself.
file(GLOB player CONFIGURE_DEPENDS tools/player/*.cpp)
add_library(player STATIC ${player})
target_link_libraries(player PUBLIC game world)
target_precompile_headers(player REUSE_FROM game)

# The tour finds its walks beside the program.
file(CREATE_LINK ${CMAKE_SOURCE_DIR}/tools/tour ${CMAKE_BINARY_DIR}/walks SYMBOLIC)

file(GLOB tools CONFIGURE_DEPENDS tools/*.cpp)
list(REMOVE_ITEM tools ${CMAKE_SOURCE_DIR}/tools/packart.cpp ${CMAKE_SOURCE_DIR}/tools/packclip.cpp)
foreach(tool ${tools})
    get_filename_component(name ${tool} NAME_WE)
    add_linked(${name} ${tool} player)
endforeach()

file(GLOB benches CONFIGURE_DEPENDS bench/*.cpp)
foreach(bench ${benches})
    get_filename_component(name ${bench} NAME_WE)
    add_linked(bench_${name} ${bench} player)
    set_target_properties(bench_${name} PROPERTIES EXCLUDE_FROM_ALL ON)
endforeach()
add_dependencies(bench_launch bench_emptywindow)

# The readers of foreign data are compiled once more, to tell the fuzzer where they have been. Folders of the game come
# whole, since the library has each as one unit.
file(GLOB fuzzed CONFIGURE_DEPENDS tests/fuzz/*.cpp src/runtime/net/Message.cpp src/runtime/net/MessageText.cpp
    src/runtime/layout/Clip*.cpp)
file(GLOB fuzzed_folders CONFIGURE_DEPENDS
    src/model/xml/*.cpp src/model/item/*.cpp src/model/event/*.cpp src/model/language/*.cpp)
add_linked(fuzz "${fuzzed};${fuzzed_folders}" game world)
compile_by_folder(fuzz ${fuzzed_folders})
target_precompile_headers(fuzz PRIVATE <cmake/Common.h>)
target_compile_options(fuzz PRIVATE -fsanitize-coverage=trace-pc)
set_target_properties(fuzz PROPERTIES EXCLUDE_FROM_ALL ON)

file(GLOB monkey CONFIGURE_DEPENDS tests/monkey/*.cpp)
add_linked(monkey "${monkey}" player)
compile_by_folder(monkey ${monkey})
target_precompile_headers(monkey REUSE_FROM game)

enable_testing()
foreach(kind unit play)
    file(GLOB_RECURSE tests CONFIGURE_DEPENDS tests/Environment.cpp tests/${kind}/*.cpp)
    add_linked(${kind}_tests "${tests}" player packer GTest::gtest_main)
    target_precompile_headers(${kind}_tests PRIVATE <cmake/Common.h> <gtest/gtest.h>)
endforeach()
add_test(NAME unit COMMAND unit_tests --gtest_brief=1)
# Each play test has a world of its own, so they run side by side.
foreach(shard RANGE 15)
    add_test(NAME play-${shard} COMMAND play_tests --gtest_brief=1)
    set_tests_properties(play-${shard} PROPERTIES ENVIRONMENT "GTEST_TOTAL_SHARDS=16;GTEST_SHARD_INDEX=${shard}")
endforeach()
