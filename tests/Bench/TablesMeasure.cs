using System.IO.Compression;
using System.Xml;
using Brimoth.Engine;

namespace Brimoth.Bench;

/// <summary>All tables out of their bundle, against a bare XML reader that runs through the same bytes.</summary>
public sealed class TablesMeasure : IMeasure
{
    public string Name => "tables";

    public double Allowed => 4;

    public (double Ours, double Yardstick) Run()
    {
        var file = Path.Combine(BuiltContent.Bundles, "xmlconvert.zip");
        var documents = new List<byte[]>();
        using (var zip = ZipFile.OpenRead(file))
        {
            foreach (var entry in zip.Entries)
            {
                using var stream = entry.Open();
                var bytes = new byte[entry.Length];
                stream.ReadExactly(bytes);
                documents.Add(bytes);
            }
        }

        return Timing.BestOfBoth(
            () =>
            {
                using var bundle = Bundle.Open(file);
                TableManager.Instance.LoadData(bundle.LoadAll<TextAsset>());
            },
            () =>
            {
                foreach (var document in documents)
                {
                    using var xml = XmlReader.Create(new MemoryStream(document));
                    while (xml.Read())
                    {
                    }
                }
            },
            prepare: static () =>
            {
                // A start has no earlier tables that would be cleared away meanwhile.
                TableManager.ClearData();
                GC.Collect();
            });
    }
}
