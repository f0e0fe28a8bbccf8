using WorldType = Brimoth.DesignWorld.Data.NormalWorldType;

namespace Brimoth;

/// <summary>The stage in play, the way back to the last normal one, and the move to the next by itself.</summary>
public sealed partial class StageManager
{
    private const int FirstStage = 1;

    /// <summary>The advertisement that pays an entry.</summary>
    private const int AdsTicket = 2;

    private int _playerId;

    /// <summary>Negative until it is read.</summary>
    private int _lastPlayStageId = -1;

    /// <summary>What the next battle of the main scene plays.</summary>
    public int _playStageId = FirstStage;

    // The player's choice, and whether it holds for the running battle; for normal worlds and for all others
    public bool _checkNormalAutoNextStage;
    public bool _isNormalAutoNextStage;
    public bool _checkAutoNextStage;
    public bool _isAutoNextStage;

    private static GameData Saves => Global.Instance._gameData;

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
        var (skills, equips) = (SkillManager.Instance, EquipManager.Instance);
        var left = WorldOf(_playStageId);
        skills.SaveSkillSlotWorld(left);
        skills.SavePassiveSkillSlotWorld(left);
        equips.SaveEquipPresetWorldAll(left);

        _playStageId = GetLastPlayStage();
        var world = WorldOf(_playStageId);
        var (active, passive) = (skills.LoadSkillSlotWorld(world), skills.LoadPassiveSkillSlotWorld(world));
        var pattern = equips.LoadEquipPresetWorld(Equip.eType.Pattern, world);
        var pet = equips.LoadEquipPresetWorld(Equip.eType.Pet, world);
        var upgrade = equips.LoadEquipPresetWorld(Equip.eType.Upgrade, world);
        skills.SetSkillSlot(active);
        skills.SetPassiveSkillSlot(passive);
        equips.SetLastEquipPresetSlot(Equip.eType.Pattern, pattern);
        equips.SetLastEquipPresetSlot(Equip.eType.Pet, pet);
        equips.SetLastEquipPresetSlot(Equip.eType.Upgrade, upgrade);
    }

    // ---- Automatic advance

    public (bool IsArmed, bool IsChecked) GetAutoNextStage(DesignWorld.Data world) =>
        world.IsNormalWorld() ? (_isNormalAutoNextStage, _checkNormalAutoNextStage) : (_isAutoNextStage, _checkAutoNextStage);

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

    /// <summary>After a win. False, with the choice taken back, when the next stage can't be entered.</summary>
    public bool AutoNextStage(int stageId)
    {
        var world = WorldOf(stageId);
        var isNormal = world?.IsNormalWorld() == true;
        if (world is null
            || !(isNormal ? _isNormalAutoNextStage && _checkNormalAutoNextStage : _isAutoNextStage && _checkAutoNextStage)
            || TableManager.Get<DesignStage>()?.GetNextStageId(stageId) is not [var nextId, ..]
            || TableManager.Get<DesignStage>()?.GetData(nextId) is not { } next
            || !world._autoNextStage
            || !StageRules.IsOpen(this, next)
            || PartyManager.Instance.GetCurrentPartyBattleStat() < next._minBattlePoint
            || (world._openWorld >= 1 && world._id != 1 && !this.IsClearWorld(world._openWorld))
            || !PayEntry(world))
        {
            if (isNormal)
            {
                ClearNormalAutoNextStage();
            }
            else
            {
                ClearAutoNextStage();
            }

            return false;
        }

        Global.Instance._returnStageId = 0;
        SoundManager.Instance.StopSound();
        SoundManager.Instance.StopAllSE();
        if (isNormal)
        {
            SetLastPlayStage(nextId);
        }

        Global.Instance.ChangeScene(nextId, "Main", SceneDirector.LoadingType.Fade, skipSkillSelect: true);
        return true;
    }

    /// <summary>After a loss in a normal world: one stage back, and the choice is taken back.</summary>
    public bool AutoNextStageNormalFail(int stageId)
    {
        var isOn = _isNormalAutoNextStage && _checkNormalAutoNextStage;
        ClearNormalAutoNextStage();
        var stages = TableManager.Get<DesignStage>();
        if (!isOn || stages is null)
        {
            return false;
        }

        var target = stages.GetPrevStageId(stageId) switch
        {
            null => stageId == 2 ? stages.GetData(FirstStage) : null,
            [var before, ..] => stages.GetData(before),
            _ => null,
        };

        // The last stage of a world is the hardest: the one before it serves better.
        if (target?._stage == LastNormalStage && stages.GetPrevStageId(target._id) is [var earlier, ..])
        {
            target = stages.GetData(earlier);
        }

        if (target is null)
        {
            return false;
        }

        SetLastPlayStage(target._id);
        Global.Instance.ChangeScene(target._id, "Main", SceneDirector.LoadingType.Fade, skipSkillSelect: true);
        return true;
    }

    /// <summary>Whether the entry is free, can be paid, or is given for an advertisement that the player need not watch.</summary>
    private static bool PayEntry(DesignWorld.Data world)
    {
        var global = Global.Instance;
        if (world._needItemType < 1 || global._inventory.GetCount(world._needItemType) >= world._needItemValue)
        {
            return true;
        }

        var watched = global._adsManager.GetAdsData(AdsTicket, world._id);
        if (!Saves.IsNoAds || TableManager.Get<DesignGameConfig>()?.adsPlayWorld.Contains(world._id) != true
            || watched?.GetCount() > 0)
        {
            return false;
        }

        global._isAdsBattlePlay = true;
        return true;
    }

    private static DesignWorld.Data? WorldOf(int stageId) => TableManager.Get<DesignStage>()?.GetData(stageId)?.GetDesignWorld();
}
