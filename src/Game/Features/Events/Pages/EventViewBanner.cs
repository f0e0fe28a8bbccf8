namespace Brimoth;

/// <summary>A poster with a button that leads to another place of the game.</summary>
public sealed class EventViewBanner : EventViewOfKind<EventBanner, EventBanner.Data, EventUserData>
{
    protected override void Build() => Node.OnClick("Button_Move", Move);

    protected override void UpdateState()
    {
        Node.SetActive("Button_Move", _data._buttonList.Count > 0);
        if (BannerButton.Choose(_data._buttonList) is { } button)
        {
            Node.SetText("Button_Move", button._buttonLangId);
        }
    }

    protected override void UpdateRemainTimeLabel() => TimeLabels.ShowPeriod(_data._bannerStartTime, _eventList._eventEndTime);

    private void Move()
    {
        if (BannerButton.CheckOpenStage(_data._openStage) && ChooseLink() is { } link)
        {
            BannerLink.Follow(link);
        }
    }

    /// <summary>The Korean community is only for devices that are set to Korean.</summary>
    private EventBanner.Data.buttonData? ChooseLink() =>
        _data._buttonList is [var korean, var other, ..] && BannerLink.IsCommunity(korean)
        && Global.Instance._systemLocaleLanguage is not ("ko" or "ko-KR")
            ? other
            : BannerButton.Choose(_data._buttonList);
}
