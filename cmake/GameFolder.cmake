# game_folder(Name USES Lower...): one folder of src becomes one library and, when it has screens, the QML module
# Game.Name. Its files are found by themselves, subfolders included; a template is known as "Name/File" wherever it lies.
# USES names the folders whose headers and screens it may use, and with them those that they stand on.

# One precompiled header serves all, so all are compiled alike (Qt itself asks for -fPIC).
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/Precompiled.cpp CONTENT "")
add_library(Precompiled OBJECT ${CMAKE_BINARY_DIR}/Precompiled.cpp)
target_link_libraries(Precompiled PRIVATE Qt6::Core Qt6::Gui Qt6::Qml Qt6::Quick Qt6::Svg)
target_precompile_headers(Precompiled PRIVATE ${CMAKE_SOURCE_DIR}/cmake/Precompiled.h)
set_target_properties(Precompiled PROPERTIES AUTOMOC OFF)

function(game_folder name)
    cmake_parse_arguments(FOLDER "" "" "USES;LIBRARIES" ${ARGN})
    set(here ${CMAKE_CURRENT_SOURCE_DIR}/${name})
    foreach(lower ${FOLDER_USES})
        get_property(lower_modules GLOBAL PROPERTY MODULES_OF_${lower})
        list(APPEND modules ${lower_modules})
    endforeach()
    list(REMOVE_DUPLICATES modules)
    set_property(GLOBAL PROPERTY MODULES_OF_${name} ${modules})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${here}/*.cpp ${here}/*.h)
    file(GLOB_RECURSE screens CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${here}/*.qml)

    set(code ${sources})
    list(FILTER code INCLUDE REGEX "\\.cpp$")
    # What others need to compile, but not to link: with only this of the folders below, a folder is compiled beside them.
    add_library(${name}Headers INTERFACE)
    target_include_directories(${name}Headers INTERFACE ${CMAKE_CURRENT_SOURCE_DIR})
    list(TRANSFORM FOLDER_USES APPEND Headers OUTPUT_VARIABLE lower_headers)
    target_link_libraries(${name}Headers INTERFACE ${lower_headers} ${FOLDER_LIBRARIES})
    if(NOT code)
        add_library(${name} INTERFACE)
        target_link_libraries(${name} INTERFACE ${name}Headers ${FOLDER_USES})
        return()
    endif()
    qt_add_library(${name} ${GAME_LIBRARIES} ${sources})
    set_target_properties(${name} PROPERTIES DEFINE_SYMBOL "" POSITION_INDEPENDENT_CODE OFF)
    target_link_libraries(${name} PUBLIC ${name}Headers INTERFACE ${FOLDER_USES})
    target_precompile_headers(${name} REUSE_FROM Precompiled)
    target_link_options(${name} PRIVATE -Wl,-Bsymbolic-functions) # no program puts its own inline functions in their place

    file(GLOB_RECURSE elements ${here}/*.h)
    set(has_elements FALSE)
    foreach(header ${elements})
        file(STRINGS ${header} found REGEX "QML_(ELEMENT|NAMED_ELEMENT|SINGLETON)" LIMIT_COUNT 1)
        if(found)
            set(has_elements TRUE)
        endif()
    endforeach()
    if(NOT screens AND NOT has_elements)
        return()
    endif()

    foreach(screen ${screens})
        get_filename_component(file ${screen} NAME)
        if(file IN_LIST names)
            message(FATAL_ERROR "src/${name} has two screens named ${file}: a folder's screens need names of their own, "
                "subfolders or not.")
        endif()
        list(APPEND names ${file})
        set_source_files_properties(${screen} PROPERTIES QT_RESOURCE_ALIAS ${file})
        file(STRINGS ${screen} singleton REGEX "^pragma Singleton" LIMIT_COUNT 1)
        if(singleton)
            set_source_files_properties(${screen} PROPERTIES QT_QML_SINGLETON_TYPE TRUE)
        endif()
    endforeach()
    set(CMAKE_AUTOMOC OFF) # the libraries that this adds have nothing for it
    qt_add_qml_module(${name}
        URI Game.${name}
        VERSION 1.0
        RESOURCE_PREFIX /qt/qml
        OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/qml/Game/${name}
        NO_PLUGIN
        QML_FILES ${screens})
    target_compile_options(${name} PRIVATE -Wno-maybe-uninitialized) # g++ 12 finds some in what Qt generates from screens
    # The generated registration includes headers by their bare names.
    file(GLOB_RECURSE folders LIST_DIRECTORIES true ${here}/*)
    list(FILTER folders EXCLUDE REGEX "\\.[a-z]+$")
    target_include_directories(${name} PRIVATE ${here} ${folders})
    # The registration of those above it reads what it says of its types.
    get_target_property(types ${name} INTERFACE_QT_META_TYPES_BUILD_FILE)
    target_sources(${name}Headers INTERFACE $<$<BOOL:$<TARGET_PROPERTY:QT_CONSUMES_METATYPES>>:${types}>)
    set_property(GLOBAL APPEND PROPERTY MODULES_OF_${name} Game_${name})
endfunction()

# game_feature(Name USES Feature...): a folder that stands on all floors, beside the other features.
function(game_feature name)
    cmake_parse_arguments(FEATURE "" "" "USES;LIBRARIES" ${ARGN})
    game_folder(${name} USES PlayerStats ${FEATURE_USES} LIBRARIES ${FEATURE_LIBRARIES})
    set(GAME_FEATURES ${GAME_FEATURES} ${name} PARENT_SCOPE)
    set_property(GLOBAL APPEND PROPERTY GAME_FEATURES ${name})
endfunction()

# start_features(Target): its startFeatures() calls start<Feature>() of each feature that has a Start.cpp.
function(start_features target)
    foreach(feature ${GAME_FEATURES})
        if(EXISTS ${CMAKE_CURRENT_SOURCE_DIR}/${feature}/Start.cpp)
            string(APPEND declarations "void start${feature}(Services &services);\n")
            string(APPEND calls "    start${feature}(services);\n")
        endif()
    endforeach()
    set(path ${CMAKE_CURRENT_BINARY_DIR}/Features.cpp)
    configure_file(${CMAKE_SOURCE_DIR}/cmake/Features.cpp.in ${path} @ONLY)
    target_sources(${target} PRIVATE ${path})
endfunction()

# Links a program with a folder and all below it, and keeps the type registrations of their QML modules in it.
function(use_game_folder program name)
    target_link_libraries(${program} PRIVATE ${name})
    get_property(modules GLOBAL PROPERTY MODULES_OF_${name})
    set(text "// Made by CMake.\n")
    foreach(module ${modules})
        string(APPEND text "extern void qml_register_types_${module}();\n")
    endforeach()
    # Without the first declaration, an optimised build drops the unused table.
    string(APPEND text "extern void (*const gameModules[])();\nvoid (*const gameModules[])() = {")
    foreach(module ${modules})
        string(APPEND text "qml_register_types_${module}, ")
    endforeach()
    string(APPEND text "nullptr};\n")
    set(path ${CMAKE_CURRENT_BINARY_DIR}/${program}Modules.cpp)
    file(CONFIGURE OUTPUT ${path} CONTENT "${text}" @ONLY)
    target_sources(${program} PRIVATE ${path})
endfunction()
