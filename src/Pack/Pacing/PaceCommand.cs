namespace Brimoth.Pack;

/// <summary>The pacing run, without building anything. It takes many seconds, so a test makes it and not the build.</summary>
internal static class PaceCommand
{
    public static int Run(string content, string output)
    {
        var problems = new Problems();
        Console.WriteLine(Play(content, output, problems));
        foreach (var error in problems.Errors)
        {
            Console.WriteLine(error);
        }

        return problems.Count > 0 ? 1 : 0;
    }

    /// <summary>Returns the table of the run.</summary>
    public static string Play(string content, string output, Problems problems)
    {
        var source = new Source(content);
        var texts = new TextBook(source, problems);
        var tables = new Tables(source, texts, new MakerCache(Path.Combine(output, ".cache")), problems);
        var server = new ServerFiles(source, texts, problems);
        new TableChecks(tables, texts, problems).Run();
        new StageChecks(tables).Run();
        var table = new Playthrough(source, server, problems).Run();
        TableManager.ClearData();
        return table;
    }
}
