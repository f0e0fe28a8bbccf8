namespace Brimoth;

/// <summary>A hero at home, with what there is to know about him ("Heroes/HeroStage"). A press makes him show off.</summary>
public sealed class HeroStage : Component
{
    private const int ReachText = 819010;

    private static readonly string[] Poses = [UnitAnimation.Attack, UnitAnimation.Victory, UnitAnimation.Attack2];

    private int _heroId;
    private bool _isOwned;
    private int _pose;

    private UIObjectCharacter? Figure => Node.Require("Figure").GetBelow<UIObjectCharacter>();

    /// <param name="hero">May be one whom the player doesn't own: only his outline is shown.</param>
    public void Show(Character hero, bool isOwned)
    {
        ShowFigure(hero, isOwned);
        ShowFacts(hero);
        Node.SetText("Name", hero.GetName());
        var fame = hero.GetDesignCharacterFame()!;
        Node.SetText("Fame", fame._name);
        Node.SetColor("Fame", fame._textColor);
        Node.SetActive("Grade", isOwned);
        foreach (var (index, star) in Node.Require("Grade").Children.Index())
        {
            star.SetOn("", isOwned && index < hero.GetGrade());
        }
    }

    protected override void OnCreate() => Node.OnClick("Touch", ShowOff);

    private void ShowOff() => Figure?.ChangeAnimation(Poses[_pose++ % Poses.Length]);

    private void ShowFigure(Character hero, bool isOwned)
    {
        var isOther = (hero._designId, isOwned) != (_heroId, _isOwned);
        if (isOther)
        {
            (_heroId, _isOwned, _pose) = (hero._designId, isOwned, 0);
            Node.Require("Figure").RemoveChildren();
            Node.SetTexture("Home", new() { _folder = "Heroes/", _texture = $"home-{_heroId}" });
            Node.SetActive("Halo", !isOwned);
            Node.ShowOnly($"Air/{_heroId}");
            Node.Require<ClipPlayer>().Play("Enter");
        }

        var isFighting = PartyManager.Instance.IsFighting(hero);
        var figure = UIObjectCharacter.Add(
            Node.Require("Figure"), isFighting ? HeroBanner.GetHero() : hero, isUIScale: true,
            Node.Require<UIWidget>(isOwned ? "Home" : "Halo"), renderQueueValue: 1,
            isOwned && isOther ? UnitAnimation.Victory : UnitAnimation.Idle);
        figure?.SetColor(Silhouette.ColorOf(isOwned));
        if (isFighting)
        {
            figure?.SetEquippedWeapon();
        }
    }

    private void ShowFacts(Character hero)
    {
        var row = hero.GetDesignCharacter()!;
        var best = hero.GetDesignCharacterFeature()[0];
        ShowFact("Best", best._sprite, Texts.Get(best._name));
        var element = hero.GetDesignCharacterAttribute()!;
        ShowFact("Element", element._sprite, Texts.Get(element._name));
        Node.SetText("Facts/Reach", ReachText, row._attackDistance);
        ShowFact("Blow", hero.GetDesignCharacterAttackType()!._sprite, TableManager.Require<DesignSkill>().GetDescription(row._skill[0], hero, 1, 1));
        ShowFact("Bonus", TableManager.Require<DesignContentsFunction>().Require(row._contentsFunctionData[0]._designId)._sprite,
            TableManager.GetContentsFunctionDesc(row._contentsFunctionData));
        Node.SetText("Story", TableManager.Require<DesignItem>().Require(HeroRules.KeepsakeOf(row._id))._description);
    }

    private void ShowFact(string fact, SpriteData icon, string text)
    {
        Node.SetIcon($"Facts/{fact}/Icon", icon);
        Node.SetText($"Facts/{fact}", text);
    }
}
