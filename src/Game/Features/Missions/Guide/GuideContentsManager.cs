using ContentType = Brimoth.DesignGuideContents.Data.Type;

namespace Brimoth;

/// <summary>
/// The one-time introductions of features. One that has opened takes the guide bar until its reward is claimed. Their
/// states are client saves.
/// </summary>
public sealed class GuideContentsManager : Manager<GuideContentsManager>
{
    /// <summary>The save of a content has this number plus its id.</summary>
    public const int FirstSave = 300000;

    private DesignGuideContents? _designGuideContents;

    /// <summary>No guild takes the player before that.</summary>
    private DateTime _guildWaitEnd;

    public enum State
    {
        None = -1,
        Complete = 0,
        Reward = 1,
    }

    /// <summary>The client saves have arrived.</summary>
    public void Init() => (_designGuideContents, _guildWaitEnd) = (TableManager.Get<DesignGuideContents>(), default);

    public State GetState(int id) => (State)Global.Instance._gameData.GetClientSave(FirstSave + id, (int)State.None);

    /// <summary>Whoever has left a guild was told to wait for the next one: the guide goes on without it until then.</summary>
    public void WaitForGuild(TimeSpan time)
    {
        _guildWaitEnd = Util.GetCurrentTime() + time;
        GuideMissionManager.UpdateGuideBar();
    }

    /// <summary>The first unclaimed content whose guide mission is passed.</summary>
    public DesignGuideContents.Data? GetGuideContents()
    {
        if (GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission() is not { } current)
        {
            return null;
        }

        var missions = TableManager.Require<DesignGuideMission>();
        return _designGuideContents?._data.Find(row =>
            GetState(row.id) != State.Reward && missions.GetData(row.openCondition)?._order < current._order && !WaitsForGuild(row));
    }

    /// <summary>The player has done such a thing. It counts only for the current content.</summary>
    /// <param name="isAuto">The guide bar is the caller, and needs no refresh.</param>
    public void CompleteState(ContentType type, bool isAuto = false)
    {
        if (GetGuideContents() is { } content && content.type == type)
        {
            CompleteState(content.id, isAuto);
        }
    }

    public void CompleteState(int designId, bool isAuto)
    {
        if (Advance(designId, State.None, State.Complete) && !isAuto)
        {
            GuideMissionManager.UpdateGuideBar();
        }
    }

    /// <summary>Completes what a player has done before he was asked to.</summary>
    public void AutoCompleteState()
    {
        var heroes = Global.Instance._inventory._char.GetList();
        if (heroes.Count > 1)
        {
            CompleteState(ContentType.Call_Hero, isAuto: true);
            if (PartyManager.Instance.GetCurrentPartyBattleCharacter()?._idx > heroes.Min(hero => hero._idx))
            {
                CompleteState(ContentType.Choose_Hero, isAuto: true);
            }
        }

        if (PetManager.Instance.IsEquipAnyOne())
        {
            CompleteState(ContentType.Equip_pet, isAuto: true);
        }
    }

    /// <summary>The answer to the save brings the reward.</summary>
    /// <returns>False when there is none to claim.</returns>
    public bool ReqReward(int designId)
    {
        var isDue = Advance(designId, State.Complete, State.Reward);
        if (isDue)
        {
            GuideMissionManager.UpdateGuideBar();
        }

        return isDue;
    }

    private bool WaitsForGuild(DesignGuideContents.Data row) => row.type is ContentType.Open_ZodiacSign or ContentType.Play_GuildBattle
        && !Global.Instance._isJoinedGuild && Util.GetCurrentTime() < _guildWaitEnd && GetState(row.id) == State.None;

    private bool Advance(int designId, State from, State to)
    {
        var isDue = _designGuideContents?.GetData(designId) is not null && GetState(designId) == from;
        if (isDue)
        {
            Global.Instance._gameData.SendClientSave(FirstSave + designId, $"{(int)to}", isForce: true);
        }

        return isDue;
    }
}
