# Packs all of assets/ into one file next to the programs, which they map into memory at start-up.
file(GLOB_RECURSE asset_files CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/assets/*)
list(FILTER asset_files EXCLUDE REGEX "\\.(md|txt)$")
set(asset_list "<RCC><qresource prefix=\"/\">\n")
foreach(asset ${asset_files})
    string(APPEND asset_list "<file alias=\"${asset}\">${CMAKE_SOURCE_DIR}/${asset}</file>\n")
endforeach()
string(APPEND asset_list "</qresource></RCC>\n")
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/assets.qrc CONTENT "${asset_list}" @ONLY)

list(TRANSFORM asset_files PREPEND ${CMAKE_SOURCE_DIR}/ OUTPUT_VARIABLE asset_paths)
add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/bin/assets.rcc
    COMMAND ${CMAKE_COMMAND} -E make_directory ${CMAKE_BINARY_DIR}/bin
    # Replaced in one step, because a game that is open has mapped the old file.
    COMMAND Qt6::rcc --binary --no-compress ${CMAKE_BINARY_DIR}/assets.qrc -o ${CMAKE_BINARY_DIR}/bin/assets.rcc.new
    COMMAND ${CMAKE_COMMAND} -E rename ${CMAKE_BINARY_DIR}/bin/assets.rcc.new ${CMAKE_BINARY_DIR}/bin/assets.rcc
    DEPENDS ${asset_paths} ${CMAKE_BINARY_DIR}/assets.qrc
    VERBATIM)
add_custom_target(Assets ALL DEPENDS ${CMAKE_BINARY_DIR}/bin/assets.rcc)

# The notices of the fonts and word lists, to pass on with the program.
configure_file(${CMAKE_SOURCE_DIR}/assets/Languages/LICENCES.md ${CMAKE_BINARY_DIR}/bin/licences/Words.md COPYONLY)
configure_file(${CMAKE_SOURCE_DIR}/assets/Fonts/README.md ${CMAKE_BINARY_DIR}/bin/licences/Fonts.md COPYONLY)
file(COPY assets/Fonts/OFL.txt assets/Fonts/Apache-2.0.txt DESTINATION ${CMAKE_BINARY_DIR}/bin/licences)
