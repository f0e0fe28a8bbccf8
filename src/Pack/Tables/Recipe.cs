using System.Globalization;
using Jint;
using Jint.Native;
using Jint.Runtime;

namespace Brimoth.Pack;

/// <summary>
/// Computes rows. A recipe is a short script beside the table it fills, TABLE.js; tables/common.js is read before each.
/// It may call row({column: value, ...}), where a value may be a list; table("Item") for the rows of another table;
/// random(n) for 0 to n - 1, the same in every run; and text("Iron sword") for the number of a text.
/// </summary>
internal sealed class Recipe(SourceFile? common, SourceFile script, Func<string, IEnumerable<Row>> table)
{
    /// <summary>Far more than any recipe takes. A timeout would also end sound ones on a busy machine.</summary>
    private const int MaxStatements = 10_000_000;

    public static readonly string Version = BuildCache.Version("Tables");

    private readonly List<Row> _rows = [];

    public List<Row> Run()
    {
        var random = new Random(1);
        var engine = NewEngine();
        engine.SetValue("row", new Action<JsValue>(cells => _rows.Add(Read(cells))));
        engine.SetValue("random", new Func<int, int>(random.Next));
        engine.SetValue("text", new Func<string, string>(text => "@" + text));
        engine.SetValue("table", new Func<string, JsValue>(name => JsValue.FromObject(engine, table(name)
            .Select(r => r.ToDictionary(c => c.Key, c => (object)c.Value)).ToArray())));
        if (common is not null)
        {
            engine.Execute(common.Text, common.Path);
        }

        engine.Execute(script.Text, script.Path);
        return _rows;
    }

    /// <summary>The value of a script that fills no table, as JSON.</summary>
    public static string Json(SourceFile? common, SourceFile script)
    {
        var engine = NewEngine();
        if (common is not null)
        {
            engine.Execute(common.Text, common.Path);
        }

        engine.SetValue("result", engine.Evaluate(script.Text, script.Path));
        return engine.Evaluate("JSON.stringify(result)").AsString();
    }

    /// <summary>True for what a mistake in a script throws; an argument is wrong when two recipes need each other's table.</summary>
    public static bool IsFault(Exception exception) =>
        exception is JavaScriptException or Acornima.ParseErrorException or ArgumentException or StatementsCountOverflowException;

    private static Jint.Engine NewEngine() => new(o => o.Strict().Culture(CultureInfo.InvariantCulture).MaxStatements(MaxStatements));

    private static Row Read(JsValue cells)
    {
        var row = new Row("Row");
        foreach (var (name, cell) in cells.AsObject().GetOwnProperties())
        {
            if (!cell.Value.IsUndefined() && !cell.Value.IsNull())
            {
                row[name.AsString()] = cell.Value is JsArray list ? string.Join(',', list.Select(Format)) : Format(cell.Value);
            }
        }

        return row;
    }

    private static string Format(JsValue value) => value.Type switch
    {
        Types.Number => Format(value.AsNumber()),
        Types.Boolean => value.AsBoolean() ? "1" : "0",
        _ => value.ToString(),
    };

    /// <summary>Whole numbers in full, whatever their size; others with six decimals at most.</summary>
    private static string Format(double value) =>
        !double.IsFinite(value) ? throw new JavaScriptException($"{value} is no value for a cell")
        : value == Math.Truncate(value) ? ((decimal)value).ToString("0", CultureInfo.InvariantCulture)
        : ((decimal)Math.Round(value, 6)).ToString(CultureInfo.InvariantCulture);
}
