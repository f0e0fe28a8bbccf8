/*
 * Lets the player choose a preset slot for each group, then starts the stage with those slots.
 * InitPopup must run first, because it sets the stage and the form that the other methods use.
 * Selecting a slot only records it in _chosen and redraws its group; Enter later applies the
 * records and changes the scene. StartBattle gets to Enter through GlobalMenu.LeaveFightFor, or
 * for a world boss through a server match and the party popup.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>Before a battle in a special world: the presets with which the player wants to fight it.</summary>
public sealed class PopupStageInfo_SkillSelect : PopupBase
{
    private const int LockedUpgradesText = 822022;

    /// <summary>The slot that is chosen, for each kind that the form shows.</summary>
    private readonly OrderedDictionary<PresetChoice, int> _chosen = [];

    private DesignStage.Data _stage = null!;
    private string _sceneName = "";
    private SceneDirector.LoadingType _loadingType;
    private Node _targetForm = null!;

    private DesignWorld.Data World => _stage.GetDesignWorld()!;

    public void InitPopup(int stageId, string sceneName, SceneDirector.LoadingType loadingType)
    {
        (_stage, _sceneName, _loadingType) = (TableManager.Require<DesignStage>().Require(stageId), sceneName, loadingType);
        var stages = StageManager.Instance;
        _targetForm = Node.ShowOnly(GetFormName(stages));
        _targetForm.Require<BossWindow>("Window").Show(_stage);
        _targetForm.SetText("Window/Front/StageName", StageNames.Of(_stage));

        // Comes before the groups, because InitGroup shows its initial slot at once and thereby
        // calls Show on these SkillPlaces.
        _targetForm.AllBelow<SkillPlaces>().ForEach(places => places.Init());
        InitUpgrades();
        InitGroup("Skill", isOpen: true, new PresetChoice.ActiveSkills(), SelectSkillSlot);
        InitGroup("Pattern", stages.IsOpenPattern(), new PresetChoice.Loadout(Equip.eType.Pattern), SelectPatternSlot);
        InitGroup("Pet", stages.IsOpenPet(), new PresetChoice.Loadout(Equip.eType.Pet), SelectPetSlot);
        InitGroup("SkillPassive", stages.IsOpenPassive(), new PresetChoice.PassiveSkills(), SelectPassiveSkillSlot);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "BattleStart":
                StartBattle(btn);
                return true;
            default:
                return false;
        }
    }

    // ---- The groups

    /// <summary>The smallest form that holds all groups that are open.</summary>
    private static string GetFormName(StageManager stages) =>
        stages.IsOpenPassive() ? "PassiveOpenRoot"
        : stages.IsOpenPet() ? "PetOpenRoot"
        : stages.IsOpenPattern() ? "PatternOpenRoot"
        : "SkillOnlyRoot";

    private void InitUpgrades()
    {
        const DesignUpgrade.Data.Type kind = DesignUpgrade.Data.Type.Upgrade;
        var choice = new PresetChoice.Loadout(Equip.eType.Upgrade);
        var group = _targetForm.Require("Talent");
        // One slot comes on top of the priced ones: three prices make four slots, and a missing
        // price list leaves only slot 1.
        var count = 1 + (TableManager.Require<DesignGameConfig>()._upgradeOpenPrice.GetValueOrDefault(kind)?.Count ?? 0);
        group.FillGrid("TalentSelectButton", group.Require("Slot"), Enumerable.Range(1, count), (button, slot) =>
        {
            button.Name = $"{slot}";
            button.SetText("On", button.Name);
            button.SetText("Off", button.Name);
            // Read once while the form is built: the click handler keeps this answer, so a slot
            // opened later stays locked here until InitPopup runs again.
            var isLocked = button.SetActive("Lock", !UpgradeManager.Instance.IsOpenSlot(kind, slot));
            button.OnClick("", isLocked ? () => InstanceMsg.AddMsg(LockedUpgradesText) : () => SelectUpgradeSlot(choice, slot));
        });
        SelectUpgradeSlot(choice, choice.GetInitialSlot(World));
    }

    private void SelectUpgradeSlot(PresetChoice choice, int slot)
    {
        _chosen[choice] = slot;
        // Slots count from 1 but children from 0, so slot 3 lights the child at index 2.
        foreach (var (index, button) in _targetForm.Require("Talent/TalentSelectButton").Children.Index())
        {
            button.SetOn("", index + 1 == slot);
        }
    }

    /// <summary>Skips a group that the form lacks. One that it holds may still be locked.</summary>
    private void InitGroup(string name, bool isOpen, PresetChoice choice, Action<Node, int> showCards)
    {
        var group = _targetForm.Child(name);
        group?.ShowOnly(isOpen ? "Open" : "NotOpen");
        if (group is null)
        {
            return;
        }

        if (!isOpen)
        {
            // Passes on the height that the closed look saves: 300 open and 120 closed make 180.
            _targetForm.ShrinkBelow(group, group.Require<UISprite>("Open").Height - group.Require<UISprite>("NotOpen").Height);
            // Leaves before _chosen gets an entry, so Enter neither switches nor saves the slot of
            // a locked group.
            return;
        }

        var initialSlot = choice.GetInitialSlot(World);
        group.Require<PresetBar>("Open/Bar").Init(initialSlot, choice.GetName, Select);
        // Records the initial slot, too, so that a battle started without touching the bar still
        // applies and saves it.
        Select(initialSlot);

        void Select(int slot)
        {
            // PresetChoice defines no equality, so the key is the instance: a group must keep the
            // one it was set up with, or a later choice would add an entry instead of replacing
            // the earlier one.
            _chosen[choice] = slot;
            showCards(group.Require("Open/Places"), slot);
        }
    }

    private static void SelectSkillSlot(Node places, int slot) => ShowSkills(places, Category.Active, slot);

    private static void SelectPassiveSkillSlot(Node places, int slot) => ShowSkills(places, Category.Passive, slot);

    private static void ShowSkills(Node places, Category category, int slot) =>
        places.Require<SkillPlaces>().Show(SkillManager.Instance.GetSkillEquip(category, slot)?._skillIds ?? []);

    private static void SelectPatternSlot(Node places, int slot) =>
        ShowCards(places, EquipManager.Instance.GetEquipSlot(Equip.eType.Pattern, slot)._equips, (place, idx) => PatternCard.Add(place, idx));

    private static void SelectPetSlot(Node places, int slot) =>
        ShowCards(places, EquipManager.Instance.GetEquipSlot(Equip.eType.Pet, slot)._equips, (place, petId) =>
        {
            // Places without a pet arrive as id 0; when no pet is found for an id, the place stays
            // empty.
            if (PetManager.Instance.GetData((int)petId) is { } pet)
            {
                PetCard.Add(place, pet, isEquipCard: true).HideCount();
            }
        });

    /// <summary>
    /// Goes by the places rather than the ids: with ids 7 and 9 and four places, add gets 7, 9, 0
    /// and 0, while ids beyond the last place are not shown.
    /// </summary>
    private static void ShowCards(Node places, List<long> ids, Action<Node, long> add)
    {
        foreach (var (index, place) in places.Children.Index())
        {
            // Clears the cards of the slot shown before, since this runs again at every change of
            // slot.
            place.RemoveChildren();
            add(place, ids.ElementAtOrDefault(index));
        }
    }

    // ---- The start

    private void StartBattle(UIButton button)
    {
        // The mode is tested first, so LockGuildLeague is called only for a guild battle; when it
        // returns true, the popup closes without a fight.
        if (World.Rules.Mode == WorldRules.ModeKind.GuildBattle && GuildBattleManager.LockGuildLeague())
        {
            Close();
            return;
        }

        if (!World.IsActiveTime(Util.GetCurrentTime(), out _, out _, out _))
        {
            // It has closed while the presets were chosen, and a win would not count.
            InstanceMsg.AddMsg(Texts.Closed);
            Close();
            return;
        }

        if (World._worldMapType != DesignWorld.Data.WorldMapType.WorldBoss)
        {
            GlobalMenu.LeaveFightFor(Enter);
            return;
        }

        // The rivals are chosen by the power that the server knows.
        PlayTimeMission.Instance.UpdateBattleStat(Util.GetCurrentTime(), isForce: true);
        var call = WebConnector.Add<WWWMatchWorldBoss>();
        call._callBack = _ => OnMatchWorldBossCallback(call);
        if (call.Send(button: button))
        {
            PopupWait.Show(hideMark: false, call);
        }
    }

    /// <summary>Only now do the presets change: until then the hero fights on in the field.</summary>
    private void Enter()
    {
        foreach (var (choice, slot) in _chosen)
        {
            choice.Apply(slot, World);
        }

        Global.Instance.ChangeScene(_stage._id, _sceneName, _loadingType, skipSkillSelect: true);
    }

    private void OnMatchWorldBossCallback(WWWMatchWorldBoss call)
    {
        // The popup may have gone while the request ran; the answer is then dropped and no party
        // popup opens.
        if (!this.Alive())
        {
            return;
        }

        Close();
        if (call.IsApplied)
        {
            WorldBossManager.Instance.SetData(call.GetAck()._users);
            // Enter is called after this popup was told to close, so it may rely on the fields but
            // not on the nodes of the form.
            PopupManager.Open<PopupStageInfo_Party>().InitPopup(_stage, Enter);
        }
    }
}
