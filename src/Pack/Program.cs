using Brimoth.Pack;

// Pack CONTENT OUTPUT: checks the content folder and writes the bundles.
if (args is not [var content, var output])
{
    Console.Error.WriteLine("usage: Pack CONTENT OUTPUT");
    return 2;
}

return Runner.Run(content, output);
