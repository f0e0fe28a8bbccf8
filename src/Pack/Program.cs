using Brimoth.Pack;

// Pack CONTENT OUTPUT: checks the content folder and writes the bundles.
// Pack CONTENT OUTPUT sheet NAME FILE.png: a contact sheet of an atlas (Common/Common), a folder of pictures
// (Battle/Background), all figures (figures) or the motions of one (Dragon).
switch (args)
{
    case [var content, var output]:
        return Runner.Run(content, output);
    case [var content, var output, "sheet", var name, var file]:
        Sheet.Write(content, output, name, file);
        return 0;
    default:
        Console.Error.WriteLine("usage: Pack CONTENT OUTPUT [sheet NAME FILE.png]");
        return 2;
}
