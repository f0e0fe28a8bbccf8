using Brimoth.Pack;

// Pack CONTENT OUTPUT: checks the content folder and writes the bundles.
// Pack CONTENT OUTPUT sheet NAME FILE.png: a contact sheet, for the command "shot".
switch (args)
{
    case [var content, var output]:
        return Runner.Run(content, output);
    case [var content, var output, "sheet", var name, var file]:
        return Sheet.Write(content, output, name, file);
    default:
        Console.Error.WriteLine("usage: Pack CONTENT OUTPUT [sheet NAME FILE.png]");
        return 2;
}
