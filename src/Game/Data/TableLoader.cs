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

    /// <summary>
    /// The first half of <see cref="Load"/>, which touches no registry and may run on any thread. Documents are unpacked
    /// sequentially, since those of a bundle share one file, and parsed in parallel.
    /// </summary>
    internal static IReadOnlyList<ReadTable> Read(IEnumerable<TextAsset> documents)
    {
        var reading = new List<Task<ReadTable>>();
        foreach (var document in documents)
        {
            if (FindClass(document.Name) is { } type)
            {
                var rows = document.Open();
                reading.Add(Task.Run(() => Read(document.Name, rows, type)));
            }
        }

        return Task.WhenAll(reading).GetAwaiter().GetResult();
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

    private static ReadTable Read(string name, Stream document, Type type)
    {
        try
        {
            var table = (TableBase)Activator.CreateInstance(type)!;
            using var rows = new RowReader(name, document);
            table.LoadXml(rows);
            try
            {
                table.CalcData();
            }
            catch (Exception e) when (e is not TableException)
            {
                throw new TableException(name, 0, "", e.Message, e);
            }

            return new(type, table, null);
        }
        catch (Exception e)
        {
            return new(type, null, ExceptionDispatchInfo.Capture(e));
        }
    }
}

/// <summary>A table, or why there is none.</summary>
internal sealed record ReadTable(Type Class, TableBase? Table, ExceptionDispatchInfo? Failure);
