using System.Reflection;
using System.Runtime.ExceptionServices;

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

    /// <summary>
    /// Reads all documents at once and registers their tables in the order given; those without a class are skipped.
    /// The first one that can't be read ends it: what stands before it is registered.
    /// </summary>
    /// <returns>How many tables there are.</returns>
    public static int Load(IEnumerable<TextAsset> documents, TableManager tables) => Register(Read(documents), tables);

    /// <summary>The first half of <see cref="Load"/>, which touches no registry and may run on any thread.</summary>
    internal static IReadOnlyList<ReadTable> Read(IEnumerable<TextAsset> documents)
    {
        var found = documents.Select(d => (Document: d, Class: FindClass(d.Name))).Where(d => d.Class is not null).ToArray();
        var read = new ReadTable[found.Length];
        Parallel.For(0, found.Length, i =>
        {
            var type = found[i].Class!;
            try
            {
                read[i] = new(type, Read(found[i].Document, type), null);
            }
            catch (Exception e)
            {
                read[i] = new(type, null, ExceptionDispatchInfo.Capture(e));
            }
        });
        return read;
    }

    internal static int Register(IReadOnlyList<ReadTable> read, TableManager tables)
    {
        foreach (var (type, table, failure) in read)
        {
            if (failure is not null)
            {
                tables.Remove(type);
                failure.Throw();
            }

            tables.Register(table!);
        }

        return read.Count;
    }

    private static TableBase Read(TextAsset document, Type type)
    {
        var table = (TableBase)Activator.CreateInstance(type)!;
        using var rows = new RowReader(document.Name, document.Open());
        table.LoadXml(rows);
        try
        {
            table.CalcData();
        }
        catch (Exception e) when (e is not TableException)
        {
            throw new TableException(document.Name, 0, "", e.Message, e);
        }

        return table;
    }
}

/// <summary>A table, or why there is none.</summary>
internal sealed record ReadTable(Type Class, TableBase? Table, ExceptionDispatchInfo? Failure);
