/*
 * Turns the content folder into bundles and server files. Run starts the slow makers in the
 * background, makes the other entries itself, then waits for the slow ones and hands the complete
 * list to the checks. Makers and checks report to the shared Problems, whose count decides whether
 * the results are written. Entries stays filled even when Run returns false.
 */
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>One run over the content: reads all, checks all, and writes only when nothing is wrong.</summary>
internal sealed class ContentBuild(string content, string output)
{
    public Problems Problems { get; } = new();

    public List<Entry> Entries { get; } = [];

    public bool Run()
    {
        var source = new Source(content);
        var cache = new BuildCache(Path.Combine(output, ".cache"));

        // These are slow and only needed at the end, so they run in the background.
        var slow = new Func<IEnumerable<Entry>>[]
        {
            () => Sounds.Make(source, cache, Problems),
            () => Pictures.Make(source, cache, Problems),
            () => new Figures(source, cache, Problems).Make(),
        }.Select(Task.Run).ToArray();

        var texts = new TextBook(source, Problems);
        var tables = new Tables(source, texts, cache, Problems);
        var server = new ServerFiles(source, texts, cache, Problems);

        Entries.AddRange(Fonts.Make());
        Entries.AddRange(JsonFiles.Make<ClipFile>(source, "clips", ".clip", Problems));
        Entries.AddRange(JsonFiles.Make<EffectFile>(source, "effects", ".fx", Problems));
        // The first folder below "files" becomes the bundle: "files/Icon/a.png" turns into
        // "Icon/a.png", in the bundle "icon".
        Entries.AddRange(source.Under("files").Select(f => new Entry(f.Path["files/".Length..], f.Bytes)));
        Entries.AddRange(Screens.Make(source, texts));
        Entries.AddRange(tables.Names.Select(t => new Entry($"XmlConvert/{t}.xml", Tables.Document(tables.Get(t)))));
        Entries.Add(new Entry("XmlConvert/Language.xml", Tables.Document(texts.Rows(builtIn: false))));
        Entries.Add(new Entry("Common/Xml/CommonLanguage.xml", Tables.Document(texts.Rows(builtIn: true))));
        texts.ReportMissingTranslations();
        var serverFiles = server.Make();
        // Result waits for the background tasks and rethrows what failed in them. This must
        // precede Check, which builds Assets from Entries.
        Entries.AddRange(slow.SelectMany(made => made.Result));

        Check(source, texts, tables);
        server.Check(tables, serverFiles);
        // Comes after Check, where files such as tables/rules.txt are still fetched from the
        // source.
        source.CheckUnread(Problems);

        // Leaving here keeps the bundles and server files of an earlier run as they were.
        if (Problems.Count > 0)
        {
            return false;
        }

        BundleWriter.Write(output, Entries, cache);
        WriteServerFiles(serverFiles);
        cache.Clean();
        return true;
    }

    /// <summary>
    /// The order matters. screens.Run comes before the uses of Built, and TableChecks leaves the
    /// tables loaded in TableManager for the stage and hero checks, after which they are cleared.
    /// TableRules works on the plain rows and needs none of them loaded.
    /// </summary>
    private void Check(Source source, TextBook texts, Tables tables)
    {
        NameChecks.Run(Entries, Problems);
        var assets = new Assets(Entries);
        var required = new RequiredNames(source, Problems);
        required.Check(Entries, assets);
        JsonFiles.CheckEffects(Entries, assets, Problems);
        var screens = new ScreenChecks(Entries, required, texts, assets, Problems);
        screens.Run();
        UnusedIcons.Run(source, Entries, screens.Built.Values, Problems);
        new GuideChecks(tables, screens.Built).Run();
        new TableChecks(tables, texts, Problems).Run();
        new StageChecks(tables).Run();
        new HeroChecks(tables).Run();
        TableManager.ClearData();
        new TableRules(source, tables, texts, assets, Problems).Run();
    }

    private void WriteServerFiles(Dictionary<string, byte[]> files)
    {
        var folder = Path.Combine(output, "server");
        Directory.CreateDirectory(folder);
        foreach (var (path, bytes) in files)
        {
            BundleWriter.Save(Path.Combine(folder, path), bytes);
        }

        // The paths just saved are handed over as those to keep.
        BundleWriter.RemoveOthers(folder, [.. files.Keys]);
    }
}
