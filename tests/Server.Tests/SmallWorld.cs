using System.IO.Compression;
using System.Xml.Linq;

namespace Brimoth.GameServer.Tests;

/// <summary>A content folder with a handful of rows for each table, so that tests don't depend on the game's balance.</summary>
public static class SmallWorld
{
    /// <summary>The number that decides every draw at that seed.</summary>
    public static int Drawn(int seed) => (seed * 7919 % 10000) + 1;

    public static void Write(string folder)
    {
        Directory.CreateDirectory(Path.Combine(folder, "patch"));
        using var zip = ZipFile.Open(Path.Combine(folder, "patch", "xmlconvert.zip"), ZipArchiveMode.Create);
        foreach (var table in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "Tables"), "*.xml"))
        {
            zip.CreateEntryFromFile(table, $"XmlConvert/{Path.GetFileName(table)}");
        }

        using var seeds = zip.CreateEntry("XmlConvert/RandomSeed.xml").Open();
        new XElement("Root", Enumerable.Range(1, 10000).Select(id =>
            new XElement("R", new XAttribute("id", id), new XAttribute("value", Drawn(id))))).Save(seeds);
    }
}
