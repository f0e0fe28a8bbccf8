using System.Globalization;

namespace Brimoth;

/// <summary>All texts come from here, in the player's language. An unknown number is logged and shown as "#number".</summary>
public static partial class Texts
{
    private const int OpensAfterText = 46162;

    /// <summary>0 is a table's way to say "none". Before the download there are the built-in texts, and all others are empty.</summary>
    public static string Get(int id)
    {
        if (TableManager.Get<DesignLanguage>() is not { } texts)
        {
            return TableManager.CommonString(id);
        }

        return id == 0 ? "" : texts.GetData(id)?._value ?? Missing(id);
    }

    /// <summary>For the server, whose players have languages of their own.</summary>
    public static string Get(int id, SupportLanguage.Language language) =>
        id == 0 ? "" : TableManager.Require<DesignLanguage>().GetData(id)?.GetLanguageValue(language) ?? Missing(id);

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

    private static string Missing(int id)
    {
        Log.Error($"There is no text {id}.");
        return $"#{id}";
    }
}
