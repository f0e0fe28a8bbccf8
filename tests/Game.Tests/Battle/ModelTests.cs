/*
 * Checks the animated models of units: the pace of attacks, the changes between animations,
 * victory, death, tints and the models shown on screens. The constructor loads the tables and adds
 * a node for one unit; Add or UIObjectCharacter.Add then hangs a model on it, and Wait lets its
 * animations run. The tables are reached through one shared TableManager, so Dispose has to clear
 * them, or the rows made up here would reach other tests.
 */
namespace Brimoth.Game.Tests;

public sealed class ModelTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Node _unit;

    public ModelTests()
    {
        TableManager.Instance.LoadCommonData();
        TableManager.Instance.LoadData();
        _unit = _game.App.Root.AddChild("Unit");
    }

    public void Dispose()
    {
        _game.Dispose();
        TestTables.Clear();
    }

    /// <summary>
    /// The seconds are 0.6 divided by the speed. At a scale of 1 an interval of 0.3 raises the
    /// speed only to 1.2, so the attack takes 0.5 s and still outlasts it; at -1 the speed reaches
    /// 2 and the attack fits exactly. At 0.5 the speed stays at 1.
    /// </summary>
    [Theory]
    [InlineData(1, 0.3f, 1.2f, 0.5f)]
    [InlineData(1, 0.5f, 1, 0.6f)]
    [InlineData(1.5f, 2, 1.5f, 0.4f)]
    [InlineData(-1, 0.3f, 2, 0.3f)]
    public void An_attack_gets_faster_where_it_would_not_fit(float scale, float interval, float speed, float seconds)
    {
        // The swordsman's attack takes 0.6 s.
        var model = Add(scale);
        model.SetAttackSpeed(interval);
        model.ChangeAnimation("run");
        // Outside an attack the duration is reported as 100, whatever interval was set.
        Assert.Equal(100, model.GetAttackDuration());
        model.ChangeAnimation("attack");
        Assert.Equal((speed, seconds), (model.GetAnimationSpeed(), model.GetAttackDuration()));
    }

    [Fact]
    public void A_model_goes_back_to_idle_celebrates_dies_and_comes_back()
    {
        var model = Add();
        Assert.True(model.GetCollider()!.Size.Y > 100);
        model.ChangeAnimation("attack");
        // The wait is longer than the attack of 0.6 s, so the return to idle happens without a
        // call.
        _game.Wait(0.7f);
        Assert.Equal("idle", model.GetCurrentAnimation());
        Assert.Equal("AnimationName", Assert.Throws<ArgumentException>(() => model.ChangeAnimation("dance")).ParamName);

        model.ChangeAnimation("attack");
        model.SetWin();
        // SetWin doesn't cut an attack short; the celebration is seen only later.
        Assert.Equal("attack", model.GetCurrentAnimation());
        _game.Wait(5);
        Assert.Equal("victory", model.GetCurrentAnimation());

        model.Death();
        _game.Until(() => !_unit.ActiveSelf);
        // Death ends by switching the node off, so the test switches it on again. Add then hands
        // back the same model, and the attack below proves that nothing of its death is left in
        // it.
        _unit.SetActive(true);
        Assert.Same(model, Add());
        model.ChangeAnimation("attack");
        _game.Wait(0.7f);
        Assert.Equal(("idle", true), (model.GetCurrentAnimation(), _unit.ActiveSelf));
    }

    /// <summary>
    /// The actor's row names the prefix in both cases, but only the rig of kind 3 bears it. Kind 2
    /// has to find its animations by their bare names.
    /// </summary>
    [Theory]
    [InlineData(3, "cat_")]
    [InlineData(2, "")]
    public void A_figure_with_a_template_of_its_own_celebrates_by_an_attack_and_may_fall_without_tomb(int kind, string prefix)
    {
        _game.AddTemplate("Cats/", "Tom", $"""<Node><Rig name="Cat" rig="Spine/Character/Swordsman"/></Node>""");
        var rig = ResManager.GetObject("Cats/", "Tom")!.GetBelow<Rig>()!;
        // The rig gets no victory animation, which is why SetWin has to fall back on the attack.
        rig.File = new RigFile
        {
            Animations = new[] { "idle", "run", "attack", "death" }.ToDictionary(n => prefix + n, _ => new RigAnimation { Seconds = 0.5f }),
        };
        var model = (CharacterResSprite)Add(
            cells: $"""resourceType="{kind}" resourceLocate="Cats/" resource="Tom" animationNamePrefix="cat_" boxSizeY="90" """);
        Assert.Equal(90, model.GetCollider()!.Size.Y);

        model.SetWin();
        Assert.Equal("attack", model.GetCurrentAnimation());
        _game.Wait(0.6f);
        Assert.Equal("idle", model.GetCurrentAnimation());

        // Without a tomb the unit is gone once its death animation of 0.5 s is over.
        model._isTombDeath = false;
        model.Death();
        _game.Wait(0.6f);
        Assert.False(_unit.ActiveSelf);
    }

    [Fact]
    public void A_tint_without_a_time_cancels_the_reset_of_the_one_before()
    {
        var model = Add();
        var body = _unit.GetBelow<Rig>()!;
        model.ChangeColor(1, 0, 0, 1, time: 0.3f);
        _game.Wait(0.4f);
        Assert.Equal(Color.White, body.Color);

        model.ChangeColor(1, 0, 0, 1, time: 0.3f);
        // The second tint arrives while the reset of the first is still due in 0.3 s. If that
        // reset survived, the body would be white after the wait.
        model.ChangeColor(0, 0, 1, 1);
        _game.Wait(0.4f);
        Assert.Equal(new Color(0, 0, 1, 1), body.Color);
    }

    [Fact]
    public void A_screen_model_keeps_its_facing_for_the_same_hero_and_shows_a_worn_legend()
    {
        var hero = new Character { _designId = 1 };
        var legend = TableManager.Require<DesignLegend>()._data.First(row => row._characterId > 0);
        Show().SetFlipX(false);

        // Showing the same hero again must not undo the facing set by hand.
        Show();
        var renderer = _unit.GetBelow<CharacterResBase>()!;
        Assert.False(renderer.GetFlipX());

        hero._legendId = legend._id;
        Show();
        // A worn legend changes the look, and with it the facing returns to flipped. The renderer
        // found before is still the one in use, and there is no second one beside it.
        Assert.Equal((legend._characterId, true), (renderer._designCharacter!._id, renderer.GetFlipX()));
        Assert.Single(_unit.AllBelow<CharacterResBase>());

        UIObjectCharacter Show() => UIObjectCharacter.Add(_unit, hero, isUIScale: true, renderTarget: null)!;
    }

    /// <summary>
    /// Writes actor 1 into the tables and builds a model from it. The cells replace those that
    /// choose the swordsman; attackTimeScale is written in either case.
    /// </summary>
    private CharacterResBase Add(float attackTimeScale = 1, string? cells = null)
    {
        var actor = TestTables.Add<DesignActor>($"""
            <Row id="1" attackTimeScale="{attackTimeScale}" {cells ?? "resourceType=\"1\" resourceLocate=\"Spine/Character/\" resource=\"Swordsman\""}/>
            """).GetData(1)!;
        return CharacterResBase.Add(_unit, isUser: true, TableManager.Require<DesignCharacter>()._data[0], actor, 1, null);
    }
}
