using System.Globalization;

namespace Brimoth;

/// <summary>Texts in the player's language. An unknown number is logged and shown as "#number".</summary>
public static partial class Texts
{
    private const int OpensAfterText = 46162;

    /// <summary>From the game's texts, else from those that are there before patching. 0 is a table's way to say "none".</summary>
    public static string Get(int id)
    {
        if (id == 0)
        {
            return "";
        }

        if ((TableManager.Get<DesignLanguage>()?.GetData(id) ?? TableManager.Get<DesignCommonLanguage>()?.GetData(id)) is { } row)
        {
            return row._value;
        }

        Log.Error($"There is no text {id}.");
        return $"#{id}";
    }

    public static string Format(int id, params ReadOnlySpan<object?> arguments)
    {
        var text = Get(id);
        try
        {
            return string.Format(PluralFormatter.Instance, text, arguments);
        }
        catch (FormatException)
        {
            Log.Error($"The text {id} doesn't fit {arguments.Length} arguments: {text}");
            return text;
        }
    }

    /// <summary>A large number with the unit words of the language: "12.3K".</summary>
    public static string Count(long count) => UnitNumberLabel.ConvertUnitText(count);

    /// <summary>An amount of an item. Gems are never abbreviated.</summary>
    public static string Amount(int itemId, long count) =>
        itemId is ItemIds.PaidGems or ItemIds.Gems ? count.ToString("N0", CultureInfo.InvariantCulture) : Count(count);

    /// <summary>Why something is locked: it opens when that stage is cleared.</summary>
    public static string OpensAfter(int stageId)
    {
        var stage = TableManager.Require<DesignStage>().Require(stageId);
        var world = TableManager.Require<DesignWorld>().Require(stage._worldId);
        return Format(OpensAfterText, world._order, stage._stage, stage.GetWorldName(world));
    }

    public static string ItemName(int itemId) => Get(TableManager.Require<DesignItem>().Require(itemId)._name);
}
