/*
 * Puts single cards on a page of a headless game and checks their labels, bars and reactions to
 * time and dragging. Each test first starts its game, since the design tables and the party are
 * read through static managers, then adds a card and looks at named nodes below it. Time passes
 * only through calls such as Wait, Until and Drag, so an animation or a cool time is checked after
 * a chosen stretch of game time.
 */
using System.Numerics;
using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth.Game.Tests;

public sealed class CardTests
{
    /// <summary>
    /// Looked up at each use rather than stored, so that the tables of the running game answer.
    /// </summary>
    private static DesignCharacterSkill.Data FirstSkill => TableManager.Require<DesignCharacterSkill>().GetList(Category.Active)![0];

    [Theory]
    [InlineData(0, "Unowned", null)]
    [InlineData(1, "1/3", 1 / 3f)]
    [InlineData(6, "6/3", 2f)]
    public void An_equipment_card_shows_the_way_to_the_next_grade(int owned, string text, float? bar)
    {
        // A function and not a value: the table is asked only when the purse is filled or the card
        // is added.
        static int ItemId() => TableManager.Require<DesignEquipment>().FindSlotGrade(DesignEquipment.Data.Slot.Weapon, 2)!._itemId;
        using var game = new HeadlessGame(SampleAccount.New, owned == 0 ? null : call => call.Purse.Set(ItemId(), owned));
        EquipmentCard.Add(CardListSamples.AddPage(), ItemId());
        Assert.Equal((text, owned == 0), (game.Text("EquipmentCount/Count"), game.Shows("Prefab_ItemEquipmentCard/On/NotHave")));
        // Null stands for a hidden graph. The bar is not cut at 1: six pieces where three are
        // needed read 2.
        Assert.Equal(bar, game.Shows("EquipmentCount/Graph") ? game.Find("EquipmentCount/Graph").Require<UISlider>().Value : null);
    }

    [Fact]
    public void A_skill_at_its_last_fame_has_a_full_bar_and_its_limit_break_replaces_the_badge()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        // One fame beyond _maxFame leaves nothing to collect, so the count reads 0, the bar is
        // full and LimitBreak shows in place of Fame.
        var skill = new Skill { _skillId = FirstSkill._skillId, level = 1, fame = FirstSkill._maxFame + 1 };
        SkillManager.Instance.SetSkill(skill, contentsFunctionDataUpdate: true);
        var card = SkillCard.Add(CardListSamples.AddPage(), Category.Active, skill._skillId, isSubInfo: true).Node;
        Assert.Equal((1f, "0"), (card.Require<UISlider>("On/Count/Graph").Value, card.Require<UILabel>("On/Count/Count").Text));
        Assert.Equal((false, true), (card.Require("On/Fame").ActiveSelf, card.Require("On/LimitBreak").ActiveSelf));
    }

    [Fact]
    public void Cool_times_run_only_while_the_battle_does()
    {
        using var game = new HeadlessGame();
        var card = SkillCard.Add(CardListSamples.AddPage(), Category.Active, FirstSkill._skillId, isSubInfo: false);
        card.SetBattleData(game.Battle!);
        card.SetCoolTimeBackUp(2.5f);
        card.SetGlobalCoolTime(null);
        game.Wait(1);
        // Fights has not been set yet, so a whole second takes nothing off the 2.5.
        Assert.Equal(2.5f, card.GetCoolTime());

        game.Fights = true;
        game.Until(() => card.GetCoolTime() < 2.4f);
        // Until stops just below 2.4, where rounding to the nearest would give 2; the label rounds
        // up, so it never reads 0 while time is left.
        Assert.Equal("3", card.Node.Require<UILabel>("On/CoolTime/Time").Text);
        Assert.False(card.Node.Require("On/CoolTime/Graph").ActiveSelf);

        game.Wait(2.5f);
        Assert.False(card.IsCoolTimeAndGlobalCoolTime() || card.Node.Require("On/CoolTime").ActiveSelf);

        // After SetChangeCoolTime the full cool time holds, and the back-up of 0.1 does not
        // replace it.
        card.SetChangeCoolTime();
        card.SetCoolTimeBackUp(0.1f);
        Assert.Equal(card.CalcCoolTime(), card.GetCoolTime());
    }

    [Fact]
    public void A_soul_stone_stays_in_its_box_and_can_fly_back()
    {
        using var game = new HeadlessGame();
        var card = SoulStoneCard.AddDesignId(CardListSamples.AddPage(), TableManager.Require<DesignSoulStone>()._data[0].id);
        var drops = 0;
        card.SetDragAndDropCallBack((_, state) => drops += state == SoulStoneCard.DragState.Drop ? 1 : 0, new(-200, -100), new(200, 100));
        game.Drag(card.Node, new Vector2(300, -300));
        // The pull to (300, -300) ends 48 short of both edges of the box: 200 - 48 = 152 and -100
        // + 48 = -52. The drop is told once.
        Assert.Equal((new Vector3(152, -52, 0), 1), (card.Node.Position, drops));

        card.ReturnPressPosition();
        // The flight back takes time, but no more than a quarter of a second.
        game.Wait(0.25f);
        Assert.Equal(Vector3.Zero, card.Node.Position);
    }

    [Theory]
    [InlineData(0, 300, "Target")]
    [InlineData(0, -300, "Ground")]
    [InlineData(300, 0, null)]
    public void A_hero_is_pulled_out_of_his_card_unless_the_move_is_sideways(float x, float y, string? droppedOn)
    {
        using var game = new HeadlessGame();
        var page = CardListSamples.AddPage();
        // The target lies 300 above the middle, just where the upward drag ends. The downward drag
        // meets no card and is told as Ground; the sideways one calls nothing back, so told stays
        // null.
        var target = CharacterCard.Add(page, null).Node;
        (target.Name, target.Position) = ("Target", new Vector3(0, 300, 0));
        DragAndDropCard.Add(target);
        var card = CharacterCard.Add(page, PartyManager.Instance.GetCurrentPartyBattleCharacter());
        string? told = null;
        DragAndDropCard.Add(card.Node).SetCallback((_, name) => told = name);
        game.Drag(card.Node, new Vector2(x, y));
        Assert.Equal(droppedOn, told);
        Assert.False(game.Shows("DraggedHero"));
    }

    [Fact]
    public void A_figure_is_reused_and_idles_after_a_gesture()
    {
        using var game = new HeadlessGame();
        var (page, hero) = (CardListSamples.AddPage(), PartyManager.Instance.GetCurrentPartyBattleCharacter()!);
        var view = ObjectSpine.Add(page, hero, page.GetBelow<UISprite>(), "idle");
        // A second Add on the same page hands back the view that is there and plays the other
        // animation on it.
        Assert.Same(view, ObjectSpine.Add(page, hero, page.GetBelow<UISprite>(), "victory"));
        // The tenth of a second lets the gesture run out, after which the rig returns to idle by
        // itself.
        game.Wait(view.GetAnimationTime("victory") + 0.1f);
        Assert.Equal("idle", view.Node.GetBelow<Rig>()!.Current);
        Assert.Throws<ArgumentException>(() => view.ChangeAnimation("dance"));
    }
}
