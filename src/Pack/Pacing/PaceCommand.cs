using System.Diagnostics;

namespace Brimoth.Pack;

internal static class PaceCommand
{
    public static int Run(string content)
    {
        var source = new Source(content);
        var problems = new Problems();
        var texts = new TextBook(source, problems);
        var tables = new Tables(source, texts, problems);
        new TableChecks(tables, texts, problems).LoadAll();
        var clock = Stopwatch.StartNew();
        var run = new Pacing(new ServerFiles(source, texts, problems).Offers);
        run.Run([.. TableManager.Get<DesignStage>()!._data.Where(s => s.GetDesignWorld()?.IsNormalWorld() == true).OrderBy(s => s._id)]);
        Console.WriteLine(run.Table());
        Console.WriteLine(clock.Elapsed);
        return 0;
    }
}
