/*
 * Taps, swipes and button presses on the skill bar of a running battle, checked through the cards,
 * the toasts and the hero's mana. The arena equips two presets before the battle starts and keeps
 * the hero idle, so a test enables him only when a cast has to take effect. Card paths name places
 * in the bar and not skills, which matters once another preset is shown.
 */
using System.Numerics;

namespace Brimoth.Game.Tests;

public sealed class SkillBarTests : IDisposable
{
    private const int Slash = 1001;
    private const int Soup = 1009;
    private const int Song = 1011;
    private const int CoolingText = 46088;
    private const int NoTargetText = 46100;
    private const int NoManaText = 46121;
    private const string SlashCard = "Holder0/Card/0";
    private const string SoupCard = "Holder1/Card/1";

    private readonly SkillArena _arena = new(prepare: call =>
    {
        call.EquipSkills(1, Slash, Soup, Song);
        call.EquipSkills(6, Soup);
    });

    /// <summary>
    /// With 1000 mana no test is refused for its cost unless it lowers the mana itself.
    /// </summary>
    public SkillBarTests() => Hero._mp = Hero._mpMax = 1000;

    private HeadlessGame Game => _arena.Game;

    private BattleObjectHero Hero => _arena.Hero;

    private static List<bool> Flags => SkillManager.Instance.GetAutoSetting(1)!;

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void A_tap_pays_and_fires_or_says_why_not()
    {
        // A battle opens with the short pause between skills still running; a tap during it would
        // be held back instead of answered.
        Game.Wait(1);
        // The slash costs 12, so 11 is one short and the 12 set below pays for it exactly, down to
        // 0.
        Hero._mp = 11;
        Assert.Equal(Texts.Get(NoManaText), Refusal(SlashCard));
        Game.Wait(0.3f);
        Assert.True(Game.Shows($"{SlashCard}/On/NoMana"));
        (Hero._mp, Hero.Node.Position) = (12, new(-600, 0, 0));
        Assert.Equal(Texts.Get(NoTargetText), Refusal(SlashCard));
        (Hero._stunTime, Hero.Node.Position) = (1, Vector3.Zero);
        // A stunned hero gives no reason, so the unchanged mana is what shows that nothing was
        // fired.
        Assert.Null(Refusal(SlashCard));
        Assert.Equal(12, Hero._mp);

        Hero._stunTime = 0;
        Assert.Null(Refusal(SlashCard));
        Assert.Equal((0, "0"), (Hero._mp, Game.Text("BattleInfo/MP")));
        // The mana is restored so that the cool time is the only thing left to refuse the tap.
        Hero._mp = 12;
        Assert.Equal(Texts.Get(CoolingText), Refusal(SlashCard));
        Assert.True(Card(SoupCard).IsCoolTimeAndGlobalCoolTime() && !Card(SoupCard).IsCoolTime());
        Hero.Enabled = true;
        Game.Wait(0.6f);
        Assert.True(_arena.Enemy._hp < SkillArena.FullHP);
    }

    /// <summary>No number counts down that pause, so a refusal would be a riddle.</summary>
    [Fact]
    public void A_press_in_the_short_pause_between_two_skills_waits_for_its_end()
    {
        // There is no wait before this tap, so it falls into the opening pause and is fired only
        // when that ends.
        Assert.Null(Refusal(SlashCard));
        Assert.False(Card(SlashCard).IsCoolTime());
        Game.Wait(0.6f);
        Assert.True(Card(SlashCard).IsCoolTime());
    }

    [Fact]
    public void The_song_makes_the_next_skill_cheaper_and_quicker()
    {
        Game.Wait(1);
        Game.Tap("Holder2/Card/2");
        Hero.Enabled = true;
        Game.Wait(1);
        // He is stopped before the mana is read, so that the difference below is the soup's price
        // alone.
        Hero.Enabled = false;
        var before = Hero._mp;
        Game.Tap(SoupCard);
        Assert.Equal(16, before - Hero._mp);
        Assert.Equal(14 * 0.9, Card(SoupCard).GetCoolTime(), 0.1);
    }

    [Fact]
    public void Swipes_choose_what_fires_by_itself_and_the_button_remembers_the_mix()
    {
        Game.Drag(SoupCard, new(0, 30));
        Game.Wait(2);
        Assert.Equal((false, true), (Card(SlashCard).IsCoolTime(), Card(SoupCard).IsCoolTime()));
        Assert.True(Game.Shows("Auto/Custom"));

        Game.Press("Skill/Auto");
        Assert.DoesNotContain(true, Flags);
        Game.Press("Skill/Auto");
        Assert.Equal([false, true, false, false, false, false], Flags);

        // This takes the soup out again and leaves the mix empty, so the next press has nothing to
        // restore and switches all six on.
        Game.Drag(SoupCard, new(0, -30));
        Game.Press("Skill/Auto");
        Game.LogInAgain();
        Assert.DoesNotContain(false, Flags);
        Assert.True(Game.Shows("Auto/On"));
    }

    [Fact]
    public void A_refill_keeps_the_cool_times_and_another_preset_starts_them()
    {
        Game.Wait(1);
        Game.Tap(SlashCard);
        Game.Wait(2);
        _arena.Battle.UpdateSkillInfo();
        // The slash was tapped two seconds ago, so about 4 of its 6 seconds are left; a refill
        // that restarted it would show 6.
        Assert.Equal(4, Card(SlashCard).GetCoolTime(), 0.1);
        Assert.False(Card(SoupCard).IsCoolTime());

        Game.Press("SlotChange");
        Assert.Equal(Soup, Card(SlashCard).GetSkill()!._skillId);
        // The soup now sits in the first place with its cool time of 14 seconds just started; the
        // range allows for the time the press takes.
        Assert.InRange(Card(SlashCard).GetCoolTime(), 12, 14);
        Assert.False(Game.Shows(SoupCard));

        Game.LogInAgain();
        Assert.True(Game.Shows("Grid/6/On"));
    }

    private SkillCard Card(string path) => Game.Find(path).Require<SkillCard>();

    private string? Refusal(string card)
    {
        // Older toasts are dropped first, so the answer belongs to this tap: null if it raised
        // none, and an exception if it raised several.
        Game.Toasts.Clear();
        Game.Tap(card);
        Game.Step();
        return Game.Toasts.SingleOrDefault();
    }
}
