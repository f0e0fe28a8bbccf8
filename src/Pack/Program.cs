using Brimoth.Pack;

// Pack CONTENT OUTPUT: checks the content folder and writes the bundles.
// Pack CONTENT OUTPUT sheet NAME FILE.png: a contact sheet, for the command "shot".
// Pack notices FOLDER PACKAGES: what a published folder says of its libraries.
switch (args)
{
    case [var content, var output]:
        return Runner.Run(content, output);
    case ["notices", var folder, var packages]:
        Notices.Write(folder, packages);
        return 0;
    case [var content, var output, "sheet", var name, var file]:
        return Sheet.Write(content, output, name, file);
    default:
        Console.Error.WriteLine("usage: Pack CONTENT OUTPUT [sheet NAME FILE.png], or Pack notices FOLDER PACKAGES");
        return 2;
}
