# Sourced by ./play and ./dev, from the project's folder.
#   run FOLDER ARGUMENTS...   starts the program in FOLDER, built anew only if something that it is made of has changed

run() {
  local name stamp
  name=$(basename "$1")
  stamp=artifacts/$name.built
  if [ ! -f "$stamp" ] || [ -n "$(find src tools assets/i18n Directory.* ! -name 'values_*' -newer "$stamp" -print -quit)" ]; then
    mkdir -p artifacts
    touch "$stamp.begun" # what is changed during the build is built next time
    dotnet msbuild -restore -v:q -nologo -clp:ErrorsOnly -p:Configuration=Release "$1/$name.csproj" >&2
    mv "$stamp.begun" "$stamp" 2>/dev/null || [ -f "$stamp" ] # somebody else has built it meanwhile
  fi
  shift
  exec dotnet "artifacts/bin/$name/release/$name.dll" "$@"
}
