namespace Brimoth;

/// <summary>The scene of a summon ("Summon/Altar"): a vessel gathers light above the altar, and bursts into one large card.</summary>
public sealed class SummonAltar : Component
{
    private const int RareItemText = 824504;
    private const int RareHeroText = 824505;
    private const int HeroText = 824506;
    private const int ItemText = 824507;
    private const int KnownHeroText = 824508;
    private const int FigureWidth = 360;
    private const int FigureHeight = 290;

    /// <summary>A pet's size as a share of a hero's, which leaves room for those that hover.</summary>
    private const float PetSize = 0.7f;

    private static readonly string[] Lights = ["Light/Rays", "Light/Glow", "Vessel/Halo"];
    private static readonly Color Candlelight = Util.GetColor(255, 224, 170);

    /// <summary>The best grade whose colour the light has taken so far.</summary>
    private int _glowGrade;

    public bool IsMoving => Clips.Playing is not null;

    private ClipPlayer Clips => Node.Require<ClipPlayer>();

    /// <summary>The card goes, and the vessel comes down.</summary>
    public void Charge()
    {
        _glowGrade = 1;
        Tint(Candlelight);
        Node.SetActive("Burst", false);
        Clips.Play("Charge");
    }

    /// <summary>The light takes the colour of a prize that is better than all before it.</summary>
    public void Glow(GachaPrize prize)
    {
        if (prize.Grade > _glowGrade)
        {
            _glowGrade = prize.Grade;
            Tint(prize.Color);
        }
    }

    /// <param name="isQuick">Without the burst of the vessel.</param>
    public void Present(GachaPrize prize, bool isRare, bool isQuick)
    {
        Tint(prize.Grade > 1 ? prize.Color : Candlelight);
        Node.SetText("Headline", GetHeadline(prize, isRare));
        ShowCard(Node.Require("Card"), prize);
        Node.SetActive("Card/Sparkle", isRare);
        Node.SetOn("Burst", isRare);
        var burstClip = isRare ? "PresentRare" : "Present";
        Clips.Play(isQuick ? "Shown" : burstClip);
    }

    /// <summary>For a hero whom the player owns already.</summary>
    public void ShowKnown(string caption)
    {
        Node.SetText("Headline", KnownHeroText);
        Node.SetText("Card/Ribbon/Label", caption);
        Node.SetActive("Card/New", false);
    }

    private static int GetHeadline(GachaPrize prize, bool isRare) => (prize.IsHero, isRare) switch
    {
        (true, true) => RareHeroText,
        (true, false) => HeroText,
        (false, true) => RareItemText,
        (false, false) => ItemText,
    };

    private static void ShowCard(Node card, GachaPrize prize)
    {
        card.SetColor("Face", prize.Color);
        card.SetText("Ribbon/Label", prize.Name);
        card.SetText("Grade", prize.GradeName);
        card.SetColor("Grade", prize.Color);
        card.SetActive("New", prize.IsHero);

        var stand = card.Require("PositionResult");
        stand.RemoveChildren();
        card.SetActive("Icon", prize.CharacterId is null);
        if (prize.CharacterId is { } characterId)
        {
            var figure = new Character { _designId = characterId };
            ObjectSpine.Add(stand, figure, card.Require<UISprite>("Frame"), prize.IsHero ? UnitAnimation.Victory : UnitAnimation.Idle)
                .SetScale(FigureWidth, FigureHeight, prize.IsPet ? PetSize : 1);
        }
        else
        {
            card.SetIcon("Icon", prize.Item._sprite);
        }
    }

    private void Tint(Color color)
    {
        foreach (var path in Lights)
        {
            var light = Node.Require<UIWidget>(path);
            light.Color = color with { A = light.Color.A };
        }
    }
}
