using System.Collections;
using ItemState = Brimoth.PotentialLocationItem.ItemState;

namespace Brimoth;

/// <summary>The six potentials of a hero. A roll replaces all that are not locked, and costs more with each lock.</summary>
public sealed class PopupPotential : PopupBase
{
    public const int MAX_COUNT = 6;

    private const int NoPriceText = 46105;
    private const float RevealInterval = 0.3f;

    /// <summary>From the reveal of a socket to that of its bonus.</summary>
    private const float StatDelay = 0.5f;

    private readonly List<PotentialLocationItem> _locations = [];
    private readonly List<PotentialStatItem> _stats = [];
    private Character _character = null!;
    private CheckConsume _checkConsume = null!;

    /// <summary>Sockets are still to be revealed.</summary>
    private bool _isPlayingEffect;

    private static bool IsEffectSkipped => Option.GetOption(Option.OptionType.PotentialEffectSkip, false);

    /// <summary>Null when there is no roll with so many locks.</summary>
    private DesignCharacterMagicPrice.Data? Price => TableManager.Require<DesignCharacterMagicPrice>()
        .GetMagicTypeData(MagicType, Global.Instance._characterMagicManager.GetLockCount(_character._designId));

    private int MagicType => _character.GetDesignCharacter()!._magicType;

    private Node Body => Node.Require("AniRoot");

    private PriceButton RollButton => Body.Require<PriceButton>("OK");

    public void InitPopup(Character character)
    {
        _character = character;
        Body.SetText("Name", character.GetName());
        HeroBanner.AddFigure(Body.Require("Location/Figure"), character, Body.Require<UIWidget>("Location"));
        for (var idx = 1; idx <= MAX_COUNT; idx++)
        {
            _locations.Add(AddSlot<PotentialLocationItem>("Location", "IconItem", idx));
            _stats.Add(AddSlot<PotentialStatItem>("Stat", "StatItem", idx));
        }

        var prices = TableManager.Require<DesignCharacterMagicPrice>().GetMagicTypeData(MagicType) ?? [];
        Node.Require<CurrencyBar>("MoneyPosition").Show(prices.SelectMany(price => price._needItem.Keys));
        Body.SetOn("EffectSkip", IsEffectSkipped);
        RollButton.OnPay(Roll);
        UpdateConsume();
    }

    /// <summary>The battle behind the screen may bring what the roll costs.</summary>
    public override void UpdateItem()
    {
        if (!_isPlayingEffect)
        {
            UpdateConsume();
        }
    }

    public override bool Message(UIButton btn)
    {
        if (_isPlayingEffect)
        {
            return true;
        }

        // The last bonus may not be shown yet; the player need not wait for it.
        UnlockTouch();
        switch (btn.Node.Name)
        {
            case "Close":
                PopupManager.Instance.Close(Node, "Ani_Popup_Potential_Close");
                return true;
            case "EffectSkip":
                Option.SetOption(Option.OptionType.PotentialEffectSkip, !IsEffectSkipped);
                Body.SetOn("EffectSkip", IsEffectSkipped);
                return true;
            case "On" or "Lock" when btn.Node.GetAbove<PotentialLocationItem>() is { } location:
                DoLock(location, btn);
                return true;
            case "On" when btn.Node.GetAbove<PotentialStatItem>() is { Row: { } row }:
                SimpleToolTip.Add(Node).Show(btn.Node.WorldPosition, TableManager.GetContentsFunctionDesc(row._contentsFunctionData));
                return true;
            default:
                return false;
        }
    }

    /// <summary>The roll is stored; its potentials are yet to be shown.</summary>
    public void ChangePotential(int characterId)
    {
        if (characterId != _character._designId)
        {
            return;
        }

        UpdateConsume();
        var rolled = _locations.FindAll(location => location.State == ItemState.On);
        if (IsEffectSkipped)
        {
            rolled.ForEach(location => location.ShowEffect(isSkip: true));
            _stats.ForEach(stat => stat.UpdateView());
        }
        else if (rolled.Count > 0)
        {
            StartRoutine(ShowActiveEffect(rolled));
        }
    }

    /// <summary>The slot's lock has changed, and with it the price.</summary>
    public void UpdatePotential(int idx)
    {
        _locations[idx - 1].UpdateView();
        UpdateConsume();
        foreach (var card in _checkConsume.GetItemCardList().Values)
        {
            AnchoredEffect.Play(card.Node, "Prefab_Fx_ItemIconFlash", "FxData/");
        }
    }

    /// <summary>The copy keeps the template's buttons bound to <see cref="Message"/>.</summary>
    private T AddSlot<T>(string root, string template, int idx) where T : PotentialSlot, new()
    {
        var slot = Body.Require($"{root}/{idx}").AddChild(Body.Require($"{root}/{template}")).Add<T>();
        slot.Init(_character, idx);
        return slot;
    }

    private void UpdateConsume()
    {
        _checkConsume = CheckConsume.Add(Body.Require("Resource/Grid"), Price?._needItem ?? []);
        if (Body.SetActive("Resource/NoPrice", Price is null))
        {
            RollButton.ShowOff(Texts.Get(NoPriceText));
        }
        else
        {
            RollButton.Show(Price!._needItem);
        }
    }

    private void Roll(UIButton button)
    {
        if (!_isPlayingEffect && !WebConnector.IsReq<WWWLockUnlockCharacterMagic>())
        {
            // The last bonus may not be shown yet; the player need not wait for it.
            UnlockTouch();
            WebConnector.Add<WWWAssignCharacterMagic>().Send(req => req.characterID = _character._designId, button);
        }
    }

    /// <summary>Ignored while a roll is pending: it would lock a potential that the player has not seen.</summary>
    private void DoLock(PotentialLocationItem location, UIButton button)
    {
        if (!WebConnector.IsReq<WWWAssignCharacterMagic>())
        {
            WebConnector.Add<WWWLockUnlockCharacterMagic>()
                .Send(req => (req.characterID, req.positionNo) = (_character._designId, (byte)location.Idx), button);
        }
    }

    private IEnumerator ShowActiveEffect(List<PotentialLocationItem> rolled)
    {
        _isPlayingEffect = true;
        LockTouch(true);
        rolled.ForEach(location => location.ChangeState(ItemState.Off));
        foreach (var location in rolled)
        {
            yield return Wait.Seconds(RevealInterval);
            location.ShowEffect(isSkip: false);
            var stat = _stats[location.Idx - 1];
            stat.Invoke(stat.UpdateView, StatDelay);
        }

        _isPlayingEffect = false;
        yield return Wait.Seconds(StatDelay);
        UnlockTouch();
    }

    /// <summary>Keeps the lock if the next roll is already being revealed.</summary>
    private void UnlockTouch() => LockTouch(_isPlayingEffect);

    private void LockTouch(bool isLock)
    {
        _checkConsume.EnableTouchLock(isLock);
        Node.AllBelow<AutoCurrency>().ForEach(pill => pill.EnableButtonLock(isLock));
    }
}
