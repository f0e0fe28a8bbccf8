namespace Brimoth;

/// <summary>A hero in a list: portrait, name, level, grade, enchantment and attribute.</summary>
public sealed class CharacterCard : BaseCard
{
    private DesignCharacter.Data? _designCharacter;

    private Character? Hero => GetState() ? (Character)_data! : null;

    public static CharacterCard Add(Node parent, Character? data)
    {
        var card = Create<CharacterCard>(parent, "Prefab_CharacterCard");
        card.SetCard(data);
        return card;
    }

    public override void InitData() => _designCharacter = Hero?.GetDesignCharacter();

    public override void UpdateInfo()
    {
        if (!ShowState() || Hero is not { } hero)
        {
            return;
        }

        Node.SetIcon("On/Background", hero.GetDesignCharacterFame()?._fameBgSprite);
        Node.SetIcon("On/Image", hero.GetDesignActor()?._cardSprite);
        Node.SetColor("On/Image", Color.White);
        Node.SetText("On/Name", hero.GetName());
        ShowTag("On/Lv", $"{hero._level}");
        Mark("Lv", hero._level >= 1);
        Mark("Grade", true);
        Node.SetIcon("On/Grade", hero.GetDesignCharacterGrade()?._sprite);
        Node.SetText("On/Grade/Step", $"{hero.GetGrade()}");
        Node.SetText("On/Enchant", $"+{hero._enchantLevel}");
        Mark("Enchant", hero._enchantLevel >= 1);
        Mark("Enchant_Alarm", hero.IsEnchantAlarm());
        Node.SetIcon("On/Attribute", hero.GetDesignCharacterAttribute()?._sprite);
        New(hero._isNew);
        HotTime();
    }

    public DesignCharacter.Data? GetDesignCharacter() => _designCharacter;

    public void New(bool isNew) => Mark("New", isNew);

    /// <summary>Marks a hero whom a running event makes stronger or cheaper to level.</summary>
    public void HotTime() => Mark("HotTime", Hero is { _isBook: false } hero && EventBuffManager.Instance.Favours(hero));

    public void Party(bool isParty) => Mark("Party", isParty);

    /// <summary>Only whoever fights asks for goods: else each card would.</summary>
    public void SetFighting(bool isFighting)
    {
        Party(isFighting);
        if (!isFighting)
        {
            Mark("Enchant_Alarm", false);
        }
    }

    public void NotHave(bool isNotHave) => Mark("NotHave", isNotHave);

    public void NewHave(bool isNewHave) => Mark("NewHave", isNewHave);

    public void SkinHave(bool isHave) => Mark("SkinHave", isHave);

    /// <summary>An unselected frame stays in the draw order, so that selecting splits no batch.</summary>
    public void Select(bool select)
    {
        Mark("Select", true);
        Node.Require<UISprite>("On/Select").Alpha = select ? 1 : Util.GetAlpha(1);
    }

    /// <summary>Somebody whom the player hasn't met: an outline, without any growth to show. The red dot says that he can be called.</summary>
    public void SetBookCard()
    {
        Mark("Lv", false);
        Mark("Grade", false);
        Mark("Enchant", false);
        Mark("Enchant_Alarm", _designCharacter is { } row && HeroGrowth.CanSummon(row._id));
        Node.SetColor("On/Image", Silhouette.ColorOf(isOwned: false));
    }

    /// <summary>The info button takes the place of the enchantment's alarm.</summary>
    public void SetInfoBtn(bool isShow = true)
    {
        Mark("InfoBtn", isShow);
        if (isShow)
        {
            Mark("Enchant_Alarm", false);
        }
    }

    public void Choose(bool isShow) => Node.SetActive("Off/EmptyCard/Choose", isShow);

    public void HideEmptyCard() => Node.SetActive("Off/EmptyCard", false);
}
