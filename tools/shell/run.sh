# Sourced by ./play, ./dev and ./test, from the project's folder.
#   build WHAT NAME...        builds a project or the whole solution, and notes how new these programs of it are now
#   run FOLDER ARGUMENTS...   starts the program in FOLDER, built anew only if something that it is made of has changed

build() {
  local what=$1 begun name
  shift
  mkdir -p artifacts
  begun=$(mktemp artifacts/begun.XXXXXX) # what is changed during the build is built next time
  dotnet msbuild -restore -v:q -nologo -clp:ErrorsOnly -p:Configuration=Release "$what" >&2 || { rm "$begun"; return 1; }
  for name; do cp -p "$begun" "artifacts/$name.built"; done
  rm "$begun"
}

run() {
  local name stamp
  name=$(basename "$1")
  stamp=artifacts/$name.built
  # The build writes values_… into the folder of texts, which is no reason for another one.
  if [ ! -f "$stamp" ] || [ -n "$(find src tools assets/i18n Directory.* ! -path assets/i18n ! -name 'values_*' -newer "$stamp" -print -quit)" ]; then
    build "$1/$name.csproj" "$name"
  fi
  shift
  exec dotnet "artifacts/bin/$name/release/$name.dll" "$@"
}
