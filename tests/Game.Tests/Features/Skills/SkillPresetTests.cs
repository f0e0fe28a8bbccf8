/*
 * Checks how skills are put into, moved within and taken out of presets, and how presets are named
 * and switched. Each test drives the skill window of a headless game, then reads the result from
 * the cards on screen with Shown, from the manager with Stored, or from the requests sent. Both
 * helpers drop empty places, so they compare the order of the skills and not their exact
 * positions.
 */
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth.Game.Tests;

public sealed class SkillPresetTests
{
    private const int Slash = 1001;
    private const int Sparks = 1002;
    private const int Frost = 1003;
    private const int Breakfast = 2001;
    private const string PassiveTab = "Filter/Passive/Button";

    [Fact]
    public void A_skill_goes_from_its_details_into_strip_and_battle_bar_and_the_preset_gets_a_name()
    {
        using var game = Open();

        game.Press($"Grid/{Sparks}", "EquipBtn", "Popup_SkillEquipt_Parent/SkillEquipt/Places/2");
        Assert.Equal("Equipped", game.Text("Skill_ActiveDetailInfo/HaveDescription/EquipBtn"));
        game.Press("Skill_ActiveDetailInfo/Close");
        Assert.Equal([Slash, Sparks], Shown(game.Find("ActiveRoot/SkillEquipt")));
        Assert.Equal([Slash, Sparks], Shown(game.Find("BattleInfo/Skill")));

        game.Press("NameChangeBtn");
        // The space makes the first name unacceptable, so a box appears; it has to be closed with
        // Back before the second name can be typed.
        game.Type("Input", "a b", submit: true);
        Assert.Equal(Texts.Get(Texts.LettersOnly), game.Box);
        game.Back();
        game.Type("Input", "Boss", submit: true);
        Assert.Equal("Boss", game.Text("Presets/NameLabel"));

        game.LogInAgain();
        game.Press("Menu/Skill");
        Assert.Equal("Boss", game.Text("Presets/NameLabel"));
        Assert.Equal([Slash, Sparks], Shown(game.Find("ActiveRoot/SkillEquipt")));
    }

    [Fact]
    public void A_skill_that_is_in_the_preset_changes_places_with_the_one_it_meets()
    {
        using var game = Open(call => call.EquipSkills(1, Slash, Sparks, Frost));

        game.Press($"Grid/{Slash}", "EquipBtn", "Popup_SkillEquipt_Parent/SkillEquipt/Places/3");

        // Slash moves from place 1 to 3 and Frost, which stood there, goes to place 1. The one
        // request sent carries all ten presets, not just the changed one.
        Assert.Equal([Frost, Sparks, Slash], Stored(Category.Active, 1));
        Assert.Equal(Enumerable.Range(1, 10), game.Network.Sent<EquipSkillReq>().Single()._skillEquipList.Select(preset => preset._slot));
    }

    [Theory]
    [InlineData("Grid/1004")]
    [InlineData("Places/1")]
    [InlineData("Presets/SlotFilter/2")]
    [InlineData("Skill/Close")]
    public void The_equip_mode_is_left_without_a_change(string way)
    {
        using var game = Open();

        // Pressing the empty second place starts the equip mode, and each way in the list must end
        // it. For Skill/Close that means the first press leaves only the mode and the window stays
        // open.
        game.Press("Places/2");
        Assert.True(game.Shows("SkillChangeEffect"));
        game.Press(way);

        Assert.False(game.Shows("SkillChangeEffect"));
        Assert.True(game.IsOpen<PopupSkill>());
        Assert.Equal(0, game.Network.Count<WWWEquipSkill>());
    }

    [Fact]
    public void Hasty_changes_build_on_each_other_and_a_refused_one_is_taken_back()
    {
        using var game = Open(call => call.EquipSkills(1, Slash, Sparks, Frost));

        game.Network.Delay<WWWEquipSkill>(seconds: 0.4f);
        // Place 2 is emptied before the first answer is back. Only Frost may remain: had the
        // second change started from the old preset, Slash would have returned.
        game.Tap("Places/1");
        game.Press("Places/2");
        Assert.Equal([Frost], Stored(Category.Active, 1));

        game.Network.Refuse<WWWEquipSkill>();
        game.Press("Places/3");
        Assert.NotNull(game.Box);
        // The refused change would have emptied the strip, so Frost on screen proves that it was
        // undone.
        Assert.Equal([Frost], Shown(game.Find("ActiveRoot/SkillEquipt")));
    }

    [Fact]
    public void Only_the_passive_strip_changes_the_preset_in_use()
    {
        using var game = Open(call => call.SetSkill(Breakfast, level: 10));
        var health = game.Battle!.User!._hpMax;

        // The first step to the left happens on the active tab and the second on the passive one.
        // After the login only the passive choice has lasted, at preset 10, while the active
        // preset in use is still 1.
        game.Press("SlotSelectLeft", PassiveTab, "SlotSelectLeft", "Places/4", $"Grid/{Breakfast}");
        Assert.True(game.Battle.User._hpMax > health);

        game.LogInAgain();
        Assert.Equal((1, 10), (SkillManager.Instance.GetSkillSlot(), SkillManager.Instance.GetPassiveSkillSlot()));
        Assert.Equal([Breakfast], Stored(Category.Passive, 10));
    }

    [Fact]
    public void Tabs_and_passive_places_open_with_their_stages()
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.ClearStages(1, upTo: 6));

        game.Press("Menu/Skill", "Filter/Mastery/Button", PassiveTab, "Places/3");

        Assert.Equal([Texts.OpensAfter(12)], game.Toasts);
        Assert.Equal("Opens after stage 2-6", game.Text("Places/3/ConditionLabel"));
        Assert.False(game.Shows("SkillChangeEffect"));
    }

    private static HeadlessGame Open(Action<Call>? prepare = null)
    {
        // A prepare that is passed in replaces the default instead of adding to it, so Sparks is
        // then learned only if the caller sees to it.
        var game = new HeadlessGame(prepare: prepare ?? (call => call.SetSkill(Sparks, level: 1)));
        game.Press("Menu/Skill");
        return game;
    }

    private static IEnumerable<int> Shown(Node node) =>
        node.AllBelow<SkillCard>().Select(card => card.GetSkill()).OfType<Skill>().Select(skill => skill._skillId);

    private static IEnumerable<int> Stored(Category category, int slot) =>
        SkillManager.Instance.GetSkillEquip(category, slot)!._skillIds.Where(skillId => skillId != 0);
}
