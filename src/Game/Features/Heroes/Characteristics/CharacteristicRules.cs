namespace Brimoth;

/// <summary>Shared by game and server.</summary>
public static class CharacteristicRules
{
    /// <summary>The row of a level; null when there is none or its prerequisite is missing.</summary>
    public static DesignCharacteristicLevel.Data? FindOpenLevel(int id, int level, Func<int, int> levelOf) =>
        TableManager.Get<DesignCharacteristic>()?.GetData(id) is { } row
        && TableManager.Get<DesignCharacteristicLevel>()?.GetData(row.levelUpType, level) is { } next
        && (next.needCharacteristicType <= 0 || levelOf(next.needCharacteristicType) >= next.needCharacteristicLevel)
            ? next
            : null;
}
