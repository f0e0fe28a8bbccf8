using System.Text;

namespace Brimoth.Game.Tests;

/// <summary>A registry of tables with just the rows that a test writes.</summary>
internal static class TestTables
{
    /// <summary>Starts over without any table.</summary>
    public static void Clear() => TableManager.ClearData();

    /// <summary>Reads, indexes and registers a table; rows are elements as in its document.</summary>
    public static T Add<T>(string rows = "") where T : TableBase, new()
    {
        var table = Read<T>(rows);
        table.CalcData();
        TableManager.Instance.Register(table);
        return table;
    }

    /// <summary>Only reads the rows.</summary>
    public static T Read<T>(string rows) where T : TableBase, new()
    {
        var table = new T();
        using var reader = new RowReader(typeof(T).Name, new MemoryStream(Encoding.UTF8.GetBytes($"<Root>{rows}</Root>")));
        table.LoadXml(reader);
        return table;
    }

    /// <summary>What follows from several tables, once all are there.</summary>
    public static void Finish() => TableManager.Instance.CalcGlobalData();

    public static DateTime Time(string text) => DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Sets the game clock; no server has told another time.</summary>
    public static void SetClock(string time)
    {
        Util.UtcNow = () => Time(time).AddHours(-9);
        Util.SetServerTime(default);
    }
}
