using System.Globalization;
using System.Text.Json;
using Kind = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth;

/// <summary>
/// Prices and conditions of upgrades. <see cref="Kind.Stat"/> levels are bought; <see cref="Kind.Upgrade"/> levels only reserve
/// points, separately in each preset slot. Shared by client and server.
/// </summary>
public static class UpgradeRules
{
    public const byte FirstSlot = 1;

    /// <summary>The key of the kind that has presets in the client save of the bought slots: {"2":"2,3"}.</summary>
    private const string OpenSlotsKey = "2";

    /// <summary>The slot whose record counts while that preset is in use.</summary>
    public static int GetSlot(Kind type, int preset) => type == Kind.Upgrade ? preset : FirstSlot;

    /// <param name="levelOf">The level of another upgrade by its id; 0 for none.</param>
    public static bool IsOpen(DesignUpgrade.Data row, int teamLevel, Func<int, int> levelOf) =>
        teamLevel >= row._needCharacterLevel && (row._needUpgrade is not [var needed, var level, ..] || levelOf(needed) >= level);

    /// <summary>The total price of the levels above <paramref name="from"/> up to <paramref name="to"/>, capped at the last level.</summary>
    public static OrderedDictionary<int, long> GetPrice(DesignUpgrade.Data row, int from, int to)
    {
        var price = new OrderedDictionary<int, long>();
        for (var level = FindLevel(row, from + 1); level is not null && level._level <= to; level = level.Next())
        {
            price.AddAmount(level._needItemType, Num.Multiply(level._needItemValue, row._priceMultiplyValue));
        }

        return price;
    }

    /// <summary>The points that the levels of one kind reserve in a slot, which is also what a reset refunds.</summary>
    public static OrderedDictionary<int, long> GetHeld(IEnumerable<UpgradeData> records, Kind type, int slot)
    {
        var held = new OrderedDictionary<int, long>();
        foreach (var record in records)
        {
            if (record._slot == slot && record.GetDesignUpgrade() is { } row && row._type == type
                && FindLevel(row, record._level) is { } level)
            {
                held.AddAmount(level._needItemType, Num.Multiply(level._refundValue, row._priceMultiplyValue));
            }
        }

        return held;
    }

    /// <summary>Empty when a reset is free.</summary>
    public static OrderedDictionary<int, long> GetResetPrice() =>
        UtilXml.Split(TableManager.GameConfig("upgradeResetCost")) is [var item, var amount]
            ? new() { [int.Parse(item, CultureInfo.InvariantCulture)] = long.Parse(amount, CultureInfo.InvariantCulture) }
            : [];

    // ---- The bought preset slots, kept in a client save that only the server writes

    public static List<byte> ReadOpenSlots(string? save) => string.IsNullOrEmpty(save) ? [] :
    [
        .. (JsonSerializer.Deserialize<Dictionary<string, string>>(save)?.GetValueOrDefault(OpenSlotsKey) ?? "")
            .Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static slot => byte.Parse(slot, CultureInfo.InvariantCulture)),
    ];

    public static string WriteOpenSlots(IEnumerable<byte> slots) =>
        JsonSerializer.Serialize(new Dictionary<string, string> { [OpenSlotsKey] = string.Join(',', slots) });

    private static DesignUpgradeLevel.Data? FindLevel(DesignUpgrade.Data row, int level) =>
        TableManager.Get<DesignUpgradeLevel>()?.GetData(row._levelupType, level);
}
