using Brimoth.Pack;

// Pack CONTENT OUTPUT: checks the content folder and writes the bundles.
// Pack CONTENT OUTPUT pace: how long the stages take, and what grows when.
// Pack CONTENT OUTPUT sheet NAME FILE.png: a contact sheet, for the command "shot".
switch (args)
{
    case [var content, var output]:
        return Runner.Run(content, output);
    case [var content, var output, "sheet", var name, var file]:
        return Sheet.Write(content, output, name, file);
    case [var content, var output, "pace"]:
        return PaceCommand.Run(content, output);
    default:
        Console.Error.WriteLine("usage: Pack CONTENT OUTPUT [pace | sheet NAME FILE.png]");
        return 2;
}
