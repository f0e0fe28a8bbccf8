/*
 * Builds a scrollable list with one block for each event buff group that EventBuffManager reports
 * as running and visible. InitPopup stacks the blocks by hand: each gets a title from ShowTitle
 * and its lines from AddLines, whose returned count decides where the next block starts. The two
 * height constants therefore have to match the prefabs, or blocks overlap or drift apart.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The groups of event buffs that run now: for whom, with which buffs, and for how long.</summary>
public sealed class PopupHotTime : PopupBase
{
    private const string Folder = "Prefab/Object/";
    private const int TitleHeight = 64;
    private const int LineHeight = 76;
    private const int HeroesOnlyText = 818002;

    public void InitPopup()
    {
        var groups = EventBuffManager.Instance.GetClientBuffGroupList(null, checkInvisible: true);
        var form = Node.Require("ScrollView/Group");
        form.RemoveChildren();
        var top = 0;
        foreach (var group in groups)
        {
            // Rows grow downwards, so the offset is negated. A group with a hero line and two
            // buffs takes 64 + 3 * 76 = 292, which puts the next group at y = -292.
            var row = form.AddTemplate(Folder, "Prefab_HotTimeGroup");
            row.Position = new Vector3(0, -top, 0);
            ShowTitle(row.Require("Title"), group);
            top += TitleHeight + (LineHeight * AddLines(row.Require<UIGrid>("PositionBuffSet"), group));
        }

        Node.SetActive("Empty", groups.Count == 0);
    }

    private static void ShowTitle(Node title, EventBuffGroup group)
    {
        var now = Util.GetCurrentTime();
        var isWeekly = title.SetActive("Name/Information", Enum.IsDefined((DayOfWeek)group._dayOfWeek));
        // A group bound to a weekday counts down to midnight, not to the end of its whole run: at
        // 22:30 it shows 1:30 left.
        var left = (isWeekly ? now.Date.AddDays(1) : group._endTime) - now;
        title.SetText("Name", group._name);
        title.SetText("Time", left < EventTimeLabels.Horizon ? UpdateTimeLabel.GetString(UpdateTimeLabel.eType.Remain, left) : "");
        title.OnClick("Name/Information", () => PopupManager.Open<PopupHottime_Schedule>());
    }

    /// <summary>Returns the number of lines.</summary>
    private int AddLines(UIGrid lines, EventBuffGroup group)
    {
        if (group._characterConditionList.Count > 0)
        {
            var heroes = lines.Node.AddTemplate(Folder, "Prefab_HotTimeCharacterCondition");
            heroes.FillGrid("Grid", group._characterConditionList, (grid, heroId) => ItemCharacterCard.Add(grid, heroId));
            // One name fits only a single hero; with several, the cards alone tell who is meant.
            heroes.SetText("Name", group._characterConditionList is [var only] ? GachaPrize.OfHero(only).Name : "");
            heroes.OnClick("Information", button => SimpleToolTip.Add(Node).Show(button.Node.WorldPosition, Texts.Get(HeroesOnlyText)));
        }

        foreach (var buff in group._clientBuffList.Where(buff => !buff._isInvisible))
        {
            var line = lines.Node.AddTemplate(Folder, "Prefab_HotTimeInfo");
            line.SetIcon("Buff/BuffIcon/Icon", $"{(int)buff._type}");
            line.SetText("Buff/Desc", buff._name);
            line.SetText("Buff/Amount", FormatAmount(buff));
        }

        lines.Reposition();
        // The hero line counts as well as the buffs, while invisible buffs added no child and so
        // take up no height.
        return lines.Node.ChildCount;
    }

    private static string FormatAmount(EventBuff buff)
    {
        // The two price buffs hold their reduction as a positive number, so the minus comes from
        // the type. A value of zero or less shows no amount.
        var sign = buff._type is EventBuff.Type.character_levelUp_price_down or EventBuff.Type.upgrade_levelUp_price_down ? "-" : "+";
        return buff.GetValue() > 0 ? sign + UnitNumberLabel.ConvertUnitPercentText((double)buff.GetValue()) : "";
    }
}
