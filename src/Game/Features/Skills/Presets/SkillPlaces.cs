using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The places of one skill preset, a card each ("Skills/Places_Active", "Skills/Places_Passive"). They count from 1.</summary>
public sealed class SkillPlaces : Component
{
    private const int OpensAfterText = 20835;

    /// <summary>The number of passive places that are open from the start.</summary>
    private const int FreePassivePlaces = 2;

    public Category _category = Category.Active;

    private readonly List<SkillCard> _cards = [];
    private bool _isEditable;

    /// <param name="pressed">Gets the place, unless it is locked. Null makes the places read-only.</param>
    public void Init(Action<int>? pressed = null)
    {
        _isEditable = pressed is not null;
        foreach (var (index, holder) in Node.Children.Index())
        {
            var place = index + 1;
            _cards.Add(SkillCard.Add(holder.Require("Card"), _category, skill: null, isSubInfo: false));
            _cards[index].IgnorePresses();
            holder.OnClick("", () =>
            {
                if (FindLockingStage(place) is null)
                {
                    pressed?.Invoke(place);
                }
            });
        }
    }

    /// <summary>A skill that is not owned leaves its place empty.</summary>
    public void Show(IReadOnlyList<int> skillIds)
    {
        foreach (var (index, holder) in Node.Children.Index())
        {
            _cards[index].SetCard(SkillManager.Instance.GetSkill(skillIds.ElementAtOrDefault(index)), isSubInfo: false);
            var stage = FindLockingStage(index + 1);
            holder.SetActive("Plus", stage is null && _isEditable);
            holder.SetActive("ConditionLabel", stage is not null);
            if (stage is not null)
            {
                holder.SetText("ConditionLabel", OpensAfterText, stage._worldId, stage._stage);
            }
        }
    }

    /// <summary>Marks the place that waits for a skill; 0 marks none.</summary>
    public void ShowChangeReady(int place)
    {
        foreach (var (index, holder) in Node.Children.Index())
        {
            holder.SetActive("ChangeReady", index + 1 == place);
        }
    }

    public void PlayEquipEffect(int place) => AnchoredEffect.Play(
        Node.Children[place - 1], _category == Category.Active ? "Prefab_Skill_ActiveEquip" : "Prefab_Skill_PassiveEquip");

    /// <summary>The stage that must still be cleared for that place.</summary>
    private DesignStage.Data? FindLockingStage(int place)
    {
        if (_category != Category.Passive || place <= FreePassivePlaces)
        {
            return null;
        }

        var stageId = TableManager.Require<DesignGameConfig>()._passiveSlotOpenStage.ElementAtOrDefault(place - 1);
        return TableManager.Require<DesignStage>().GetData(stageId) is { } stage && !StageManager.Instance.IsClear(stage) ? stage : null;
    }
}
