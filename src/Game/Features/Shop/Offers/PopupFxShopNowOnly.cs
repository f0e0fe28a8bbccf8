namespace Brimoth;

/// <summary>Presents the short offers that have just come up, and closes by itself. Nothing can be pressed.</summary>
public sealed class PopupFxShopNowOnly : PopupShopCards
{
    private const int EffectAboveName = 10;

    public override bool IsBusy => true;

    public void InitPopup()
    {
        ShowOffers(Global.Instance._shopNowOnlyList);
        foreach (var card in Cards)
        {
            var effect = card.Node.AddTemplate("FxData/", "Prefab_Fx_FxShopNowOnly");
            TargetRenderQChanger.BuildTargetRenderQ(effect, card.Node.Require<UILabel>("Name"), EffectAboveName);
            card.Node.OnClick("", static () => { });
            card.Node.Require<UIButton>("BuyBtn/BtnBg").SetFace("panel-inner");
        }

        AnimationSequence.Add(Node).PlaySequence("Ani_FxShopNowOnly", _ => Close());
    }

    /// <summary>The prices would look like buttons again.</summary>
    public override void UpdateItem()
    {
    }

    public override bool Message(UIButton btn) => true;

    /// <summary>Here and not at the end of the animation: the notices must go on whatever has closed it.</summary>
    public override void PopupCloseCall()
    {
        Global.Instance._shopNowOnlyList.Clear();
        MainScene.MainNextNotice();
    }
}
