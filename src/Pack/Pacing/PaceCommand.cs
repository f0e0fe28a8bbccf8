namespace Brimoth.Pack;

/// <summary>Prints what the pacing run finds, without building anything.</summary>
internal static class PaceCommand
{
    public static int Run(string content, string output)
    {
        var source = new Source(content);
        var problems = new Problems();
        var texts = new TextBook(source, problems);
        var tables = new Tables(source, texts, problems);
        var server = new ServerFiles(source, texts, problems);
        new TableChecks(tables, texts, problems).Run();
        var play = new Playthrough(source, tables, texts, server, new MakerCache(Path.Combine(output, ".cache")), problems);
        Console.WriteLine(play.Table());
        play.Run();
        foreach (var error in problems.Errors)
        {
            Console.WriteLine(error);
        }

        return problems.Count > 0 ? 1 : 0;
    }
}
