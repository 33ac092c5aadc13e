/*
 * Picks a command by the shape of the argument list and passes its result on as the exit code.
 * Each case returns, so the usage text and code 2 are reached only when no pattern fits, be it an
 * unknown command or a wrong number of arguments.
 */
using ContentCompiler.Building;
using ContentCompiler.Preview;
using ContentCompiler.Releases;
using ContentCompiler.Tables;

switch (args)
{
    // Further arguments are let through, and --force is looked for among all of them. It has to
    // follow the three paths, else it would be taken for one of them.
    case ["build", var content, var output, var cache, ..]:
        var build = new ContentBuild(content, output, cache);
        bool made = build.Run(force: args.Contains("--force"));
        foreach (string error in build.Errors)
            Console.WriteLine(error);
        return made ? 0 : 1;
    case ["preview", var pack, var path, var picture, .. var more]:
        return CharacterPreview.Run(pack, path, picture, more);
    // Without a recipe the guard fails and the usage text appears.
    case ["hear", var folder, .. var recipes] when recipes.Length > 0:
        return SoundPreview.Run(folder, recipes);
    case ["release", var pack, var version, var folder]:
        return Release.Run(pack, version, folder);
    case ["release", var pack, var version, var folder, var address]:
        return Release.Run(pack, version, folder, address);
    // A port that is no whole number also ends at the usage text.
    case ["serve", var folder, var port] when int.TryParse(port, out int number):
        return FileServer.Run(folder, number);
    // Errors collect in the list that is handed in; a single one makes the exit code 1.
    case ["tables", var content, var output]:
        var errors = new List<string>();
        TableCompiler.Run(content, output, errors);
        foreach (string error in errors)
            Console.Error.WriteLine(error);
        return errors.Count > 0 ? 1 : 0;
}
Console.Error.WriteLine("""
    build CONTENT OUTPUT CACHE [--force]     makes the pack and checks it
    preview PACK PATH PICTURE.png [CLIP ...] draws a sheet of a character's clips, or one picture
    hear FOLDER SOUND.yaml ...               plays recipes into wave files, and tells how long and loud they are
    tables CONTENT OUTPUT                    only the tables
    release PACK VERSION FOLDER [ADDRESS]    makes files to patch programs with, and says what is new in them; they are fetched from there
    serve FOLDER PORT                        gives them to programs on this machine, whatever their address
    """);
return 2;
