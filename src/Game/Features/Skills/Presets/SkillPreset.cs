using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>
/// The strip that shows and edits the presets of a category. A press on a filled place empties it; a press on an empty one begins
/// the equip mode, in which the tab hands over the next skill that is pressed. Each change is sent at once.
/// </summary>
public abstract class SkillPreset(Category category) : Component
{
    /// <summary>The presets as last sent, on which the next change builds; null while no request is pending.</summary>
    private List<SkillEquip>? _equipList;
    private int _unanswered;

    /// <summary>The place that waits for a skill; 0 outside the equip mode.</summary>
    private int _equipSlot;

    public Category Category => category;

    /// <summary>The preset that the battle uses.</summary>
    public abstract int SlotInUse { get; }

    protected static SkillManager Skills => SkillManager.Instance;

    private PresetBar Bar => Node.Require<PresetBar>("Presets");

    private SkillPlaces Places => Node.Require<SkillPlaces>("Places");

    public void Init()
    {
        Places.Init(SelectEquip);
        Bar.Init(SlotInUse, GetName, SelectSkillSlot, () => AskName(Bar));
    }

    public void UpdateView()
    {
        Places.Show(GetSkillIds(Bar.Slot));
        Bar.UpdateName();
        Node.SetActive("InUse", Bar.Slot == SlotInUse);
    }

    public IReadOnlyList<int> GetSkillIds(int slot) => (_equipList?[slot - 1] ?? Skills.GetSkillEquip(category, slot))?._skillIds ?? [];

    // ---- Names

    public string GetName(int slot) => Skills.GetSkillPresetName(category, slot);

    /// <summary>Renames the preset that a bar shows.</summary>
    public void AskName(PresetBar bar) => PopupManager.Open<PopupSkillPreSetNameInput>().InitPopup(name =>
    {
        Skills.SetSkillPresetName(category, bar.Slot, name);
        bar.UpdateName();
        PopupManager.Find<PopupSkill>()?.Ack(SkillViewBase.AckState.ChangePresetName, 0);
    });

    // ---- Equipping

    public bool IsEquipMode() => _equipSlot > 0;

    public void LeaveEquipMode() => SetEquipMode(0);

    /// <summary>Ends the equip mode with this skill.</summary>
    public void ChangeSkill(int skillId)
    {
        Equip(Bar.Slot, _equipSlot, skillId);
        Places.PlayEquipEffect(_equipSlot);
        LeaveEquipMode();
    }

    /// <summary>A skill that is in the preset already swaps places with the one that it replaces.</summary>
    public void Equip(int slot, int place, int skillId) => Change(slot, skillIds =>
    {
        var (former, replaced) = (skillIds.LastIndexOf(skillId), skillIds[place - 1]);
        if (former >= 0)
        {
            skillIds[former] = replaced;
        }

        skillIds[place - 1] = skillId;
        OnEquip(slot, leavingSkillId: former >= 0 ? 0 : replaced);
    });

    /// <summary>A skill is put into that preset or taken out.</summary>
    protected virtual void OnChange(int slot) { }

    /// <param name="leavingSkillId">0 when no skill leaves the preset.</param>
    protected virtual void OnEquip(int slot, int leavingSkillId) { }

    protected virtual void SelectSkillSlot(int slot)
    {
        LeaveEquipMode();
        UpdateView();
    }

    private void SetEquipMode(int place)
    {
        _equipSlot = place;
        Node.SetActive("SkillChangeEffect", IsEquipMode());
        Places.ShowChangeReady(place);
    }

    private void SelectEquip(int place)
    {
        if (IsEquipMode())
        {
            LeaveEquipMode();
        }
        else if (GetSkillIds(Bar.Slot).ElementAtOrDefault(place - 1) == 0)
        {
            SetEquipMode(place);
        }
        else
        {
            Change(Bar.Slot, skillIds => skillIds[place - 1] = 0);
        }
    }

    private void Change(int slot, Action<List<int>> change)
    {
        List<SkillEquip> presets = [.. Enumerable.Range(1, DesignCharacterSkill._skillSlot).Select(Copy)];
        change(presets[slot - 1]._skillIds);
        OnChange(slot);
        _equipList = presets;
        _unanswered++;
        UpdateView();

        var call = WebConnector.Add<WWWEquipSkill>();
        call._callBack = OnAnswer;
        call.Send(req => req._skillEquipList = presets);
    }

    private SkillEquip Copy(int slot) => new()
    {
        _slot = category == Category.Passive ? slot + SkillEquip.PASSIVE_SLOT_INDEX : slot,
        _skillIds = [.. Enumerable.Range(0, DesignCharacterSkill._skillEquip).Select(GetSkillIds(slot).ElementAtOrDefault)],
    };

    /// <summary>Falls back to the manager's presets, which reverts a refused change.</summary>
    private void OnAnswer(WWWData call)
    {
        if (--_unanswered == 0 && !IsDestroyed)
        {
            _equipList = null;
            UpdateView();
        }
    }
}
