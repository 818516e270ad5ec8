# cmake --install build/release --prefix FOLDER: a folder that needs nothing of the source tree. The component "client"
# is the game with its package; "world" adds the local world and a ./play that starts both.

# Most of a program is debug information.
install(CODE "set(CMAKE_INSTALL_DO_STRIP TRUE)" ALL_COMPONENTS)

install(TARGETS ormsgate DESTINATION . COMPONENT client)
install(FILES ${package}/art.txt DESTINATION package COMPONENT client)
install(DIRECTORY ${package}/clip DESTINATION package COMPONENT client)
install(DIRECTORY assets/ DESTINATION package COMPONENT client REGEX "/assets/(art|content)$" EXCLUDE)

install(TARGETS localworld DESTINATION . COMPONENT world)
install(PROGRAMS play DESTINATION . COMPONENT world)
install(DIRECTORY localworld/tables DESTINATION . COMPONENT world)
install(DIRECTORY ${CMAKE_BINARY_DIR}/content DESTINATION . COMPONENT world REGEX "/content/assets/audio$" EXCLUDE)
install(DIRECTORY assets/audio DESTINATION content/assets COMPONENT world)
