using System.Numerics;

namespace Brimoth;

/// <summary>Which cards of the bar fire by themselves: the button switches all, a swipe up or down switches one.</summary>
internal sealed class SkillAutoSwitch(Node button, List<SkillCard> cards)
{
    private const float SwipeDistance = 10;

    /// <summary>A card that waits for a tap lies this much lower.</summary>
    private const float ManualDrop = 20;

    private static SkillManager Skills => SkillManager.Instance;

    /// <summary>A mixed choice goes off and comes back; any other goes all on or all off.</summary>
    public void Toggle(int slot)
    {
        if (Skills.GetAutoSetting(slot) is not { } flags || Skills.GetAutoSettingCustom(slot) is not { } remembered)
        {
            return;
        }

        if (Skills.IsCustom(slot, flags))
        {
            Skills.SetAutoSettingCustom(slot, flags);
            Skills.SetAutoSetting(slot, flags.ConvertAll(_ => false));
        }
        else
        {
            var next = Skills.IsCustom(slot, remembered) ? remembered : flags.ConvertAll(_ => !flags[0]);
            Skills.SetAutoSetting(slot, next);
            Skills.SetAutoSettingCustom(slot, next);
        }

        UpdateSkillAutoSetting(slot);
    }

    /// <param name="distance">Upwards from where the card was pressed.</param>
    public void onDragSkillCard(int slot, int index, float distance)
    {
        var isAuto = Skills.IsAutoSetting(slot, index);
        if (isAuto ? distance <= -SwipeDistance : distance > SwipeDistance)
        {
            Skills.SetAutoSetting(slot, index, !isAuto);
            Skills.SetAutoSettingCustom(slot, index, !isAuto);
            UpdateSkillAutoSetting(slot);
        }
    }

    public void UpdateSkillAutoSetting(int slot)
    {
        if (Skills.GetAutoSetting(slot) is not { } flags)
        {
            return;
        }

        button.ShowOnly(Skills.IsCustom(slot, flags) ? "Custom" : flags[0] ? "On" : "Off");
        foreach (var (card, isAuto) in cards.Zip(flags))
        {
            card.Node.Parent!.Position = new Vector3(0, isAuto ? 0 : -ManualDrop, 0);
            card.SetAuto(!isAuto);
        }
    }
}
