/*
 * Runs the page that lists the heroes and shows one of them in full. InitPopup makes a record for
 * each collectable hero, has ReadHeroes fill in what the player owns, and gives the records to the
 * roster; a pick there calls Show, which sets _shown and redraws through UpdateView. _shown is one
 * of the page's records, whereas Owned is the player's own, and fighting and growing work on the
 * latter. UpdateItem reads the records again and celebrates a change of fighter. Message handles
 * the buttons by the names of their nodes.
 */
namespace Brimoth;

/// <summary>All heroes: who they are, how to meet them, how they grow, and who fights.</summary>
public sealed class PopupHeroes : PopupBase
{
    private const int FightText = 819011;
    private const int FightsText = 819012;
    private const int WaitsText = 819013;
    private const int MissingText = 819014;
    private const int CallText = 819015;
    private const int SeekText = 819016;
    private const int ReadyText = 819017;

    private static readonly Color Gain = Util.GetColor(180, 240, 138);

    /// <summary>One for each hero that there is, in the list's keeping: answers replace the player's own records.</summary>
    private List<Character> _heroes = [];

    private CharacterList _roster = null!;

    /// <summary>Made for the first hero who is missing, and set again for each.</summary>
    private ItemCard? _keepsake;
    private Character _shown = null!;
    private long _fighterIdx;

    private static PartyManager Party => PartyManager.Instance;

    private static long FighterIdx => Party.GetCurrentPartyBattleCharacter()!._idx;

    private static Inventory Inventory => Global.Instance._inventory;

    /// <summary>The player's own record of the one who is shown; null for somebody he hasn't met.</summary>
    private Character? Owned => Inventory.FindCharacter(_shown._designId);

    /// <summary>Shows that hero, whether the page is open or not.</summary>
    public static void Visit(int heroId)
    {
        if (PopupManager.Find<PopupHeroes>() is { } page)
        {
            page.Show(page._heroes.Find(hero => hero._designId == heroId)!);
        }
        else
        {
            PopupManager.Open<PopupHeroes>().InitPopup(heroId);
        }
    }

    /// <summary>Shows whoever fights.</summary>
    public void InitPopup() => InitPopup(Party.GetCurrentPartyBattleCharacter()!._designId);

    public void InitPopup(int heroId)
    {
        // The ids are distinct, so the negated ones are too: hero 7 starts with index -7. This way
        // heroes who aren't owned can still be told apart by index.
        _heroes = HeroRules.Heroes.ConvertAll(static row => new Character { _designId = row._id, _idx = -row._id });
        ReadHeroes();
        _fighterIdx = FighterIdx;
        // The id must belong to one of HeroRules.Heroes. Find gives null for any other, and Show
        // reads the record at once.
        _shown = _heroes.Find(hero => hero._designId == heroId)!;
        _roster = CharacterList.AddTo(Node.Require("Roster"), (_, hero) => Show(hero), _fighterIdx, isShowSelect: true, isInfoBtn: false);
        _roster.Sort.SetCustomList(_heroes);
        // The growth view is wired here, once and before the first Show, which only redraws it.
        Node.Require<HeroGrowthView>("Owned").Init();
        Show(_shown);
        GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Open_Heroes);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            // For a hero who isn't owned the guard fails, and the press ends in the default case,
            // unhandled.
            case "Fight" when Owned is { } hero:
                Party.ChooseHero(hero, btn);
                return true;
            // With enough keepsakes the press summons the hero. Otherwise it reaches the plain
            // case below, which leads to the shop.
            case "Meet" when HeroGrowth.CanSummon(_shown._designId):
                HeroGrowth.Summon(_shown._designId, btn);
                return true;
            case "Meet":
                SeekHeroes();
                return true;
            default:
                return false;
        }
    }

    public override void UpdateItem()
    {
        // This comes first, because the roster and the views below draw from these records and
        // would otherwise show the state before the answer.
        ReadHeroes();
        _roster.Select(_shown);
        UpdateView();
        // _fighterIdx is the fighter drawn last. Comparing it keeps the cheer and the effect to a
        // real change, as updates also come for other reasons, such as a new level.
        if (_fighterIdx != FighterIdx)
        {
            _fighterIdx = FighterIdx;
            _roster.ChangeTargetIdx(_fighterIdx);
            _roster.UpdateSortView();
            Node.Require<HeroHome>("Home").Cheer();
            AnchoredEffect.Play(Node.Require("Choice/Fights/Icon"), "Prefab_EquimentEquip");
        }
    }

    /// <summary>Somebody whom the player hasn't met has no index of his own.</summary>
    private void ReadHeroes()
    {
        foreach (var hero in _heroes)
        {
            var owned = Inventory.FindCharacter(hero._designId);
            // The data goes into the existing record instead of replacing it, so the roster and
            // _shown keep pointing at the same objects.
            owned?.Copy(hero);
            hero._isBook = owned is null;
        }
    }

    private void Show(Character hero)
    {
        _shown = hero;
        // The mark is on two records: LookAt clears it on the player's own, the next line on the
        // one in the list. Both happen before the redraw below.
        if (Owned is { } owned)
        {
            NewHeroes.LookAt(owned);
            hero._isNew = false;
        }

        _roster.Select(hero);
        UpdateView();
    }

    private void UpdateView()
    {
        var owned = Owned;
        Node.Require<CurrencyBar>("Head/MoneyPosition").Show([ItemIds.Gold, HeroRules.KeepsakeOf(_shown._designId)]);
        Node.SetText("Title", _shown.GetName());
        Node.Require<HeroHome>("Home").Show(owned ?? _shown, owned is not null);
        Node.Require<HeroFacts>("Facts").Show(owned ?? _shown, owned is not null);
        Node.SetActive("Owned", owned is not null);
        Node.SetActive("Missing", owned is null);
        if (owned is null)
        {
            ShowWayToMeet(Node.Require("Missing"));
        }
        else
        {
            Node.Require<HeroGrowthView>("Owned").Show(owned._designId);
            ShowChoice(owned);
        }
    }

    private void ShowWayToMeet(Node sheet)
    {
        // At a price of 50, 30 keepsakes give the hint about what is missing, a gauge of 30 to 50
        // and a button to the shop. From 50 on, the hint and the button offer the call instead.
        var (id, price) = (_shown._designId, HeroRules.SummonPrice(_shown._designId));
        var keepsake = TableManager.Require<DesignItem>().Require(HeroRules.KeepsakeOf(id));
        _keepsake ??= ItemCard.Add(sheet.Require("Card"), null, baseTouch: true, isCondtion: false);
        _keepsake.SetCard(keepsake.MakeItem());
        var canCall = HeroGrowth.CanSummon(id);
        sheet.SetText("Hint", canCall ? ReadyText : MissingText, _shown.GetName(), price);
        sheet.SetGauge("Keepsakes", HeroGrowth.Keepsakes(id), price);
        Node.ShowOnly("Choice/Meet").SetText("", canCall ? CallText : SeekText, _shown.GetName());
    }

    /// <summary>The gold button, with the combat power that the choice would bring.</summary>
    private void ShowChoice(Character hero)
    {
        var power = Party.GetBattleStat(hero);
        // Someone who fights already, or is waiting to, gets a note in place of the button, since
        // choosing him again would change nothing.
        if (Party.IsFighting(hero) || Party.WaitingHero == hero)
        {
            var note = Node.ShowOnly("Choice/Fights");
            note.SetText("", Party.IsFighting(hero) ? FightsText : WaitsText, hero.GetName());
            note.SetText("Power", UnitNumberLabel.ConvertPowerText(power));
            return;
        }

        var button = Node.ShowOnly("Choice/Fight");
        var present = Party.GetCurrentPartyBattleStat();
        button.SetText("Label", FightText, hero.GetName());
        button.SetText("Power/Now", UnitNumberLabel.ConvertPowerText(present));
        // Only a loss gets the colour for what is lacking: 900 against 1000 does, while an equal
        // power is shown as a gain.
        button.SetText("Power/With", UnitNumberLabel.ConvertPowerText(power)).Color = power < present ? NodeSetters.Lacking : Gain;
    }

    /// <summary>In the shop, at the offer that brings heroes.</summary>
    private static void SeekHeroes() => GlobalMenu.ChangeScreen(static () => PopupManager.Open<PopupShop>().InitPopupForHeroes());
}
