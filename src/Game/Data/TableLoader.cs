using System.Reflection;

namespace Brimoth;

/// <summary>Turns documents into registered tables.</summary>
public static class TableLoader
{
    private static readonly Dictionary<string, Type> Classes = Assembly.GetExecutingAssembly().GetTypes()
        .Where(t => !t.IsAbstract && t.IsSubclassOf(typeof(TableBase)))
        .ToDictionary(t => t.Name);

    /// <summary>The class is named "Design" and the document's name, its first letter a capital.</summary>
    public static Type? FindClass(string document) => document.Length == 0
        ? null
        : Classes.GetValueOrDefault($"Design{char.ToUpperInvariant(document[0])}{document[1..]}");

    /// <summary>Documents without a class are skipped.</summary>
    public static void Load(IEnumerable<TextAsset> documents, TableManager tables)
    {
        foreach (var document in documents)
        {
            if (FindClass(document.Name) is { } type)
            {
                var table = (TableBase)Activator.CreateInstance(type)!;
                using var rows = new RowReader(document.Name, document.Open());
                table.LoadXml(rows);
                table.CalcData();
                tables.Register(table);
            }
        }
    }
}
