# The files that the local world serves, and the packaged clips: everything in one run for each list of files.
add_part(packer tools/packer)
target_link_libraries(packer PUBLIC runtime)
add_executable(packclip tools/packclip.cpp)
target_link_libraries(packclip PRIVATE packer)

set(content ${CMAKE_SOURCE_DIR}/assets/content)
set(packed ${CMAKE_BINARY_DIR}/content.stamp)
file(GLOB_RECURSE served CONFIGURE_DEPENDS ${content}/*.txt)
add_custom_command(OUTPUT ${packed} DEPENDS packclip ${served} ${art}
    COMMAND packclip ${content}/served.txt content ${content} ${CMAKE_SOURCE_DIR}/assets/art
    COMMAND packclip ${content}/packaged.txt package/clip ${content} ${CMAKE_SOURCE_DIR}/assets/art
    COMMAND ${CMAKE_COMMAND} -E touch ${packed}
    COMMENT "Packing the served art")
add_custom_target(content ALL DEPENDS ${packed})

# Sounds and music lie in the package, and are served to those who have none.
file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/content/assets)
file(CREATE_LINK ${CMAKE_SOURCE_DIR}/assets/audio ${CMAKE_BINARY_DIR}/content/assets/audio SYMBOLIC)
