namespace Brimoth;

/// <summary>
/// The player record. It is never changed in place: each answer that carries one replaces it, each request carries a copy.
/// </summary>
public sealed class CUser
{
    /// <summary>0 or less in an answer: it carries no record.</summary>
    public int _id;
    public DateTime _createTime = DateTime.UnixEpoch.Date;
    public int _level;
    public long _exp;
    public string _name = "";
    public int _itemInvenMax;
    public int _charInvenMax;
    public int _partySlot;
    public bool _isCreated;
    public DateTime _prevConnectTime = DateTime.UnixEpoch.Date;
    public DateTime _lastConnectTime = DateTime.UnixEpoch.Date;

    public CUser Copy() => (CUser)MemberwiseClone();

    // ---- The signed-in player

    /// <summary>
    /// The record that a message carries, or the current one when it carries none (no id).
    /// </summary>
    public static void SetData(CUser current, ref CUser owner, CUser? source, bool isAck)
    {
        if (source is null)
        {
            return;
        }

        owner = (source._id >= 1 ? source : current).Copy();
        if (isAck && source._id >= 1)
        {
            UpdateUI();
        }
    }

    public static void UpdateUI() => SceneDirector.GetCurScene()?.UpdateTeamLevel();

    /// <summary>The row of the player's team level; null when the table has none.</summary>
    public static DesignTeamLevel.Data? GetTeamLevel() => TableManager.Get<DesignTeamLevel>()?.GetData(Global.Instance._User._level);

    /// <summary>Experience is worth nothing to a team that can't rise.</summary>
    public static bool IsGrownUp => GetTeamLevel()?.IsMaxLevel() == true;

    public static bool HasUseFor(DesignContentsFunction.Data bonus) =>
        !IsGrownUp || bonus._functionType != DesignContentsFunction.Data.FunctionType.monster_exp;

    /// <summary>The level for which the player has the experience; null while that is his own.</summary>
    public static DesignTeamLevel.Data? FindTeamLevelUp()
    {
        var total = TeamExperience.Total(Global.Instance._User._exp, Global.Instance._inventory.GetCount);
        return GetTeamLevel() is { } current && !current.IsMaxLevel() && total >= current._teamExp
            ? TableManager.Require<DesignTeamLevel>().GetLevel(total)
            : null;
    }

    /// <summary>The code by which players know each other.</summary>
    public string GetUserCode() => TableManager.GetUserCode(_id, _createTime);
}
