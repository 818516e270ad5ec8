# The game, the local world, the tools, the tests and the benchmarks: each appears as soon as its folder has a source file.

file(GLOB_RECURSE game_sources CONFIGURE_DEPENDS src/*.cpp)
list(FILTER game_sources EXCLUDE REGEX "src/(runtime/|main\\.cpp)")
add_library(game STATIC ${game_sources} cmake/empty.cpp)
target_link_libraries(game PUBLIC runtime)

# The wire keys are all that the local world shares with the game.
file(GLOB_RECURSE world_sources CONFIGURE_DEPENDS localworld/*.cpp)
list(FILTER world_sources EXCLUDE REGEX "localworld/main\\.cpp")
add_library(world STATIC ${world_sources} cmake/empty.cpp)
target_link_libraries(world PUBLIC runtime)

# The program finds its package beside itself.
file(CREATE_LINK ${CMAKE_SOURCE_DIR}/assets ${CMAKE_BINARY_DIR}/package SYMBOLIC)

function(add_program name main)
    if(EXISTS ${CMAKE_SOURCE_DIR}/${main})
        add_executable(${name} ${main})
        target_link_libraries(${name} PRIVATE ${ARGN})
    endif()
endfunction()

add_program(ormsgate src/main.cpp game)
add_program(localworld localworld/main.cpp world)

file(GLOB tools CONFIGURE_DEPENDS tools/*.cpp)
foreach(tool ${tools})
    get_filename_component(name ${tool} NAME_WE)
    add_executable(${name} ${tool})
    target_link_libraries(${name} PRIVATE game world)
endforeach()

file(GLOB benches CONFIGURE_DEPENDS bench/*.cpp)
foreach(bench ${benches})
    get_filename_component(name ${bench} NAME_WE)
    add_executable(bench_${name} EXCLUDE_FROM_ALL ${bench})
    target_link_libraries(bench_${name} PRIVATE game world benchmark::benchmark)
endforeach()

enable_testing()
foreach(kind unit play)
    file(GLOB_RECURSE tests CONFIGURE_DEPENDS tests/${kind}/*.cpp)
    if(tests)
        add_executable(${kind}_tests ${tests})
        target_link_libraries(${kind}_tests PRIVATE game world GTest::gtest_main)
        add_test(NAME ${kind} COMMAND ${kind}_tests --gtest_brief=1)
    endif()
endforeach()
