namespace Brimoth;

/// <summary>How many members the player has expelled today. It is kept with the account.</summary>
public static class GuildFireCount
{
    private const ClientSave.eType Save = ClientSave.eType.GuildFireCount;

    public static int Today => Saves.GetClientSaveData(Save)?._updateTime.Date >= Util.GetCurrentDay() ? Saves.GetClientSave(Save, 0) : 0;

    private static GameData Saves => Global.Instance._gameData;

    public static void Increase() => Saves.SendClientSave(Save, $"{Today + 1}", isForce: true);

    /// <summary>For a new guild.</summary>
    public static void Reset()
    {
        if (Saves.GetClientSave(Save, 0) > 0)
        {
            Saves.SendClientSave(Save, "0", isForce: true);
        }
    }
}
