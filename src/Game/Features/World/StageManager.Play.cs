using WorldType = Brimoth.DesignWorld.Data.NormalWorldType;

namespace Brimoth;

/// <summary>The stage in play, the return to the last normal one, and the automatic advance to the next.</summary>
public sealed partial class StageManager
{
    private const int FirstStage = 1;
    private const int SecondStage = 2;

    /// <summary>Another try is worth it with so much more power.</summary>
    private const double GrowthAfterLoss = 1.1;

    private int _playerId;

    /// <summary>Negative until it is read.</summary>
    private int _lastPlayStageId = -1;

    /// <summary>Where the hero lost last, and the combat power that didn't suffice there: 0 when it isn't known, since his skills waited.</summary>
    private (int StageId, double Power) _lastLoss;

    /// <summary>What the next battle of the main scene plays.</summary>
    public int _playStageId = FirstStage;

    // Auto advance, for normal worlds and for all others: "check" is the player's toggle, "is" arms it for the running battle.
    public bool _checkNormalAutoNextStage;
    public bool _isNormalAutoNextStage;
    public bool _checkAutoNextStage;
    public bool _isAutoNextStage;

    private static GameData Saves => Global.Instance._gameData;

    private static DesignStage StageTable => TableManager.Require<DesignStage>();

    /// <summary>The last normal stage; 1 for a new player.</summary>
    public int GetLastPlayStage()
    {
        if (_lastPlayStageId >= 0)
        {
            return _lastPlayStageId;
        }

        _lastPlayStageId = Saves.GetClientSave(ClientSave.eType.LastPlayStage, -1);
        if (_lastPlayStageId < 0)
        {
            SetLastPlayStage(FirstStage);
        }
        else if (Saves.GetClientSave(ClientSave.eType.LastPlayStage_Normal1, -1) < 0)
        {
            Saves.SendClientSave(ClientSave.eType.LastPlayStage_Normal1, $"{_lastPlayStageId}", isForce: true);
        }

        return _lastPlayStageId;
    }

    /// <summary>Only normal stages are remembered.</summary>
    public void SetLastPlayStage(int stageId)
    {
        if (WorldOf(stageId) is { } world && world.IsNormalWorld())
        {
            _lastPlayStageId = stageId;
            Saves.SendClientSave(ClientSave.eType.LastPlayStage, $"{stageId}", isForce: true);
            Saves.SendClientSave((int)ClientSave.eType.LastPlayStage_Normal1 + (int)world.GetNormalWorldType(),
                $"{stageId}", isForce: true);
        }
    }

    public void BackToFirstStage()
    {
        SetLastPlayStage(FirstStage);
        _playStageId = FirstStage;
    }

    public int GetNormalLastPlayStage(WorldType type) =>
        Saves.GetClientSave((int)ClientSave.eType.LastPlayStage_Normal1 + (int)type, -1) is >= 0 and var last
            ? last
            : TableManager.Get<DesignWorld>()?.GetNormalFirstStage(type) ?? 0;

    /// <summary>Back to the last normal stage, with the presets last used there. The caller changes the scene.</summary>
    public void BackLastPlayStage()
    {
        SavePresets(WorldOf(_playStageId));
        ResumeLastPlayStage();
    }

    /// <summary>The same after a login. The presets in use may still be those of a fight that the game's end has cut short.</summary>
    public void ResumeLastPlayStage()
    {
        _playStageId = GetLastPlayStage();
        LoadPresets(WorldOf(_playStageId));
    }

    /// <summary>The stage is played next. A normal world entered from another kind gets its own presets back.</summary>
    public void Play(int stageId)
    {
        var (left, next) = (WorldOf(_playStageId), WorldOf(stageId));
        (_playStageId, _isFirstClear) = (stageId, false);
        if (next?.IsNormalWorld() == true && left?.IsNormalWorld() == false)
        {
            SavePresets(left);
            LoadPresets(next);
        }
    }

    private static void SavePresets(DesignWorld.Data? world)
    {
        SkillManager.Instance.SaveSkillSlotWorld(world);
        SkillManager.Instance.SavePassiveSkillSlotWorld(world);
        EquipManager.Instance.SaveEquipPresetWorldAll(world);
    }

    private static void LoadPresets(DesignWorld.Data? world)
    {
        var (skills, equips) = (SkillManager.Instance, EquipManager.Instance);
        skills.SetSkillSlot(skills.LoadSkillSlotWorld(world));
        skills.SetPassiveSkillSlot(skills.LoadPassiveSkillSlotWorld(world));
        foreach (var type in new[] { Equip.eType.Pattern, Equip.eType.Pet, Equip.eType.Upgrade })
        {
            equips.SetLastEquipPresetSlot(type, equips.LoadEquipPresetWorld(type, world));
        }
    }

    // ---- What a stage takes

    /// <param name="isIdle">All his skills waited for a tap.</param>
    public void NoteLoss(int stageId, bool isIdle) => _lastLoss = (stageId, isIdle ? 0 : PartyManager.Instance.GetCurrentPartyBattleStat());

    /// <summary>The hero has lost there while all his skills waited for a tap, and none is automatic yet.</summary>
    public bool WaitsForAuto(DesignStage.Data stage) => _lastLoss == (stage._id, 0) && !SkillManager.Instance.IsAnyAuto;

    /// <summary>The combat power that a stage takes: what it asks for, or clearly more than the hero lost there with.</summary>
    public double GetPowerFor(DesignStage.Data stage) => stage._id == _lastLoss.StageId
        ? Math.Max(stage._minBattlePoint, Math.Ceiling(_lastLoss.Power * GrowthAfterLoss))
        : stage._minBattlePoint;

    // ---- Automatic advance

    public (bool IsArmed, bool IsChecked) GetAutoNextStage(DesignWorld.Data world) =>
        world.IsNormalWorld() ? (_isNormalAutoNextStage, _checkNormalAutoNextStage) : (_isAutoNextStage, _checkAutoNextStage);

    public bool IsAutoNextStageOn(DesignWorld.Data world) => GetAutoNextStage(world) is { IsArmed: true, IsChecked: true };

    public void SetAutoNextStage(DesignWorld.Data world, bool isArmed, bool isChecked)
    {
        if (world.IsNormalWorld())
        {
            (_isNormalAutoNextStage, _checkNormalAutoNextStage) = (isArmed, isChecked);
        }
        else
        {
            (_isAutoNextStage, _checkAutoNextStage) = (isArmed, isChecked);
        }
    }

    /// <summary>A new player doesn't know the switch yet, so stages advance automatically until the first loss.</summary>
    public void StartNewPlayerRun()
    {
        if (!this.IsClearStage(FirstStage))
        {
            _isNormalAutoNextStage = _checkNormalAutoNextStage = true;
        }
    }

    public void ClearAutoNextStage() => (_isAutoNextStage, _checkAutoNextStage) = (false, false);

    public void ClearNormalAutoNextStage() => (_isNormalAutoNextStage, _checkNormalAutoNextStage) = (false, false);

    /// <summary>After a win: enters the next stage. When it can't, it turns auto advance off and returns false.</summary>
    public bool AutoNextStage(int stageId)
    {
        if (WorldOf(stageId) is not { } world)
        {
            ClearAutoNextStage();
            return false;
        }

        if (!IsAutoNextStageOn(world) || FindNextStage(stageId) is not { } next || !CanAdvance(world, next) || !TryPayEntry(world))
        {
            SetAutoNextStage(world, isArmed: false, isChecked: false);
            return false;
        }

        AdvanceTo(next);
        return true;
    }

    public void AdvanceTo(DesignStage.Data next)
    {
        Global.Instance._returnStageId = 0;
        SoundManager.Instance.StopAllSE();
        MoveTo(next);
    }

    /// <summary>After a loss in a normal world: turns auto advance off and, if it was on, goes one stage back.</summary>
    /// <param name="retreats">He goes back though it was off.</param>
    public bool AutoNextStageNormalFail(int stageId, bool retreats = false)
    {
        var wasOn = _isNormalAutoNextStage && _checkNormalAutoNextStage;
        ClearNormalAutoNextStage();
        if (!(wasOn || retreats) || FindFallbackStage(stageId) is not { } target)
        {
            return false;
        }

        MoveTo(target);
        return true;
    }

    /// <summary>The first of the stages that this one opens.</summary>
    public static DesignStage.Data? FindNextStage(int stageId) =>
        StageTable.GetNextStageId(stageId) is [var nextId, ..] ? StageTable.GetData(nextId) : null;

    private static DesignStage.Data? FindPreviousStage(int stageId) => StageTable.GetPrevStageId(stageId) switch
    {
        null when stageId == SecondStage => StageTable.GetData(FirstStage),
        [var previousId, ..] => StageTable.GetData(previousId),
        _ => null,
    };

    /// <summary>The stage before, unless that is the last and hardest of a world: then the one before it.</summary>
    private static DesignStage.Data? FindFallbackStage(int stageId)
    {
        var previous = FindPreviousStage(stageId);
        return previous is { _stage: LastNormalStage } ? FindPreviousStage(previous._id) ?? previous : previous;
    }

    /// <summary>Also asks the clock: the server would refuse a win in a world that has closed since the last one.</summary>
    private bool CanAdvance(DesignWorld.Data world, DesignStage.Data next) =>
        world._autoNextStage
        && this.IsOpen(next)
        && !WorldEntry.IsTooWeakFor(next)
        && !WorldEntry.WaitsForOpeningWorld(world)
        && world.IsActiveTime(Util.GetCurrentTime(), out _, out _, out _);

    /// <summary>Without the entry item, a player with the ad-free purchase uses the day's ad entry.</summary>
    private static bool TryPayEntry(DesignWorld.Data world)
    {
        if (world._needItemType < 1 || WorldEntry.CanPay(world))
        {
            return true;
        }

        Global.Instance._isAdsBattlePlay = Saves.IsNoAds && WorldEntry.HasAdsEntry(world);
        return Global.Instance._isAdsBattlePlay;
    }

    private void MoveTo(DesignStage.Data stage)
    {
        SetLastPlayStage(stage._id);
        Global.Instance.ChangeScene(stage._id, SceneNames.Main, SceneDirector.LoadingType.Fade, skipSkillSelect: true);
    }

    private static DesignWorld.Data? WorldOf(int stageId) => StageTable.GetData(stageId)?.GetDesignWorld();
}
