namespace Brimoth;

/// <summary>Presents new heroes one after another. For a hero who came from an offer, it offers another summon.</summary>
public sealed class PopupCharacterGatchaResult : PopupBase
{
    private const int RareFame = 5;
    private const int NextStepText = 54674;
    private const int ContinueText = 824510;

    private Queue<Character> _resultList = [];
    private GachaType _shown;
    private int _gachaGroupIdx;
    private bool _isStepLevelUp;

    /// <summary>Shown at the next press, in place of what its button does.</summary>
    private List<ItemReward> _eventRewardList = [];

    /// <summary>The hero on show has just joined; he can be looked at closer.</summary>
    private bool IsNewcomer => _shown is { Prize.IsHero: true, IsReward: false }
        && Global.Instance._inventory.FindCharacter(_shown.Prize.Id) is not null;

    private SummonAltar Altar => Node.Require<SummonAltar>("Altar");

    /// <summary>The step that is on sale now; null for a hero from an item or a mail.</summary>
    private GachaGroup? Offer => GachaManager.Instance.GetOfferOnSale(_gachaGroupIdx);

    public void InitPopup(params IEnumerable<Character> heroes) => InitPopup(0, heroes, [], isStepLevelUp: false);

    /// <param name="gachaGroupIdx">The offer that brought the heroes; 0 for none.</param>
    public void InitPopup(int gachaGroupIdx, IEnumerable<Character> heroes, List<ItemReward> eventRewardList, bool isStepLevelUp)
    {
        _gachaGroupIdx = gachaGroupIdx;
        _resultList = new(heroes);
        _eventRewardList = [.. eventRewardList];
        _isStepLevelUp = isStepLevelUp;
        ShowNext();
    }

    public override bool IsBusy => !Node.Require("Controls").ActiveSelf;

    public override bool Message(UIButton btn)
    {
        if (!Node.Require("Controls").ActiveSelf)
        {
            return true;
        }

        if (_eventRewardList.Count > 0)
        {
            PopupManager.Open<PopupMailGetAll>().InitPopup(_eventRewardList);
            _eventRewardList = [];
        }
        else if (btn.Node.Name == "Onemore")
        {
            OnOneMore();
        }
        else
        {
            // The back key and a plain "Close" only close.
            ShowNext(leadsToHero: btn.Node.Name == "Close1btn");
        }

        return true;
    }

    public override void PopupCloseCall() => SoundManager.Instance.ResumeSound();

    /// <summary>Called by name from the reveal clip, which is the longer the higher the hero's fame is.</summary>
    public void ShowHero() => Present(isQuick: false);

    private void ShowNext(bool leadsToHero = false)
    {
        if (!_resultList.TryDequeue(out var record))
        {
            Leave(leadsToHero);
            return;
        }

        _shown = GachaType.Of(record);
        Node.SetActive("Controls", false);
        Node.SetActive("ItemChangeEffect", false);
        Node.Require<ClipPlayer>().Stop();
        if (_shown.Prize.IsHero)
        {
            Altar.Charge();
            Altar.Glow(_shown.Prize);
            Node.Require<ClipPlayer>().Play($"Ani_CharacterGachaResult_{_shown.Prize.Grade}_1")!.Finished = _ => AnimationEnd();
        }
        else
        {
            Present(isQuick: true);
            AnimationEnd();
        }
    }

    /// <summary>A summon holds the toasts of reached goals back until its results are closed.</summary>
    private void Leave(bool leadsToHero)
    {
        Close();
        if (leadsToHero && IsNewcomer)
        {
            PopupHeroes.Visit(_shown.Prize.Id);
        }

        if (_gachaGroupIdx > 0)
        {
            QuickNotice.Instance?.UnLock();
        }
    }

    private void Present(bool isQuick)
    {
        var hero = GachaPrize.OfHero(_shown.GetDesignCharacter()._id);
        Altar.Present(hero, hero.Grade >= RareFame, isQuick);
        if (!_shown.Prize.IsHero || _shown.IsReward)
        {
            Altar.ShowKnown(_shown.Prize.IsHero ? hero.Name : $"{hero.Name} X {_shown.Prize.Count}");
        }
    }

    private void AnimationEnd()
    {
        OnBtnShow();
        var goods = GetGoods();
        Node.SetActive("Controls/Story", goods is null);
        if (goods is null)
        {
            Node.SetText("Controls/Story", HeroRules.StoryOf(_shown.Prize.Id));
            return;
        }

        Node.SetActive("ItemChangeEffect", true);
        Node.SetText("ItemChangeEffect/Use", HeroGrowth.DescribeKeepsakes(_shown.GetDesignCharacter()._id));
        Node.Require<RewardRow>("ItemChangeEffect/ItemCardPosition").Show([goods]);
        Node.Require<ClipPlayer>().Play("Ani_CharacterGachaResult_ItemChange");
    }

    private void OnBtnShow()
    {
        Node.SetActive("Controls", true);
        var offer = _resultList.Count == 0 && !_isStepLevelUp ? Offer : null;
        if (offer is null || GachaManager.Instance.IsSoldOut(offer))
        {
            var leadsToHero = IsNewcomer && _resultList.Count == 0;
            Node.ShowOnly("Controls/Buttons/Close1btn").SetText("", leadsToHero ? Texts.Meet : ContinueText, _shown.Prize.Name);
            return;
        }

        var buttons = Node.ShowOnly("Controls/Buttons/ButtonGrid");
        GachaPurchase.Show(buttons.Require<PriceButton>("Onemore"), offer, 0);
        if (buttons.SetActive("StepUpLabel", offer.GetNextStep() is not null))
        {
            buttons.SetText("StepUpLabel", NextStepText, Math.Max(0, offer._stepCompleteValue - GachaManager.Instance.GetStepCount(offer)));
        }
    }

    /// <summary>The answer shows its results on a screen of its own, which takes this one's place.</summary>
    private void OnOneMore()
    {
        if (Offer is not { } offer)
        {
            WWWGachaCharacter.ShowOfferChanged();
        }
        else if (GachaPurchase.Prepare(offer, 0) is { } call)
        {
            Node.Require("Controls/Buttons").AllBelow<UIButton>().ForEach(call.BtnLock);
            call._callBack = CloseIfApplied;
            call.Req();
        }
    }

    private void CloseIfApplied(WWWData call)
    {
        if (call.IsApplied && !IsDestroyed)
        {
            Close();
        }
    }

    /// <summary>What the player gets in place of the hero; null when he gets the hero.</summary>
    private ItemReward? GetGoods() => _shown switch
    {
        { Prize: { IsHero: false } item } => new(item.Id, item.Count),
        { IsReward: true } => _shown.GetDesignCharacter().GetRewardList().FirstOrDefault(),
        _ => null,
    };
}
