namespace Brimoth.Harness;

/// <summary>Takes what achievements, missions, events and the mailbox hold ready.</summary>
internal sealed class Claims(Hands hands) : Errand(hands)
{
    private const string ClaimButton = "GetBtn";

    public override void Run()
    {
        if (Hands.Open("TopMenu/Achievment"))
        {
            OnMarkedTabs(() => Hands.Repeat(() => Hands.Use("AllGet"), most: 3));
        }

        foreach (var button in (string[])["Grid/7dMission", "Grid/Mission_Personal"])
        {
            if (OpenIfMarked(button))
            {
                OnMarkedTabs(() => Hands.UseAll(ClaimButton));
            }
        }

        foreach (var button in (string[])["Grid/Event", "Grid/SpecialEvent"])
        {
            if (OpenIfMarked(button))
            {
                Hands.All<EventTab>().FindAll(tab => tab.Entry.IsNew).ForEach(ClaimEvent);
            }
        }

        if (OpenIfMarked("SubMenu/SpecialMission"))
        {
            // Each premium reward has such a button, too, which only says what it takes.
            Hands.Repeat(() => Hands.Use("AllGet") || Hands.Press(MarkedTab()));
        }

        if (OpenIfMarked("TopMenu/Mail"))
        {
            Hands.Use("AllGet/AllGet");
        }
    }

    private bool OpenIfMarked(string button) => Game.Shows($"{button}/New") && Hands.Open(button);

    /// <summary>One of the chosen group, if it has any, before another group. Null without one.</summary>
    private static Node? MarkedTab() => Hands.All<UISprite>().Select(static dot => dot.Node)
        .LastOrDefault(static dot => dot is { Name: "New", Parent.Name: "Off" })?.Parent!.Parent!.Child("Button");

    private void ClaimEvent(EventTab tab)
    {
        if (!Hands.Press(tab.Node))
        {
            return;
        }

        Hands.UseAll(ClaimButton);
        if (Hands.All<EventViewBannerReward>().Count > 0)
        {
            Hands.Use("Button_Move");
        }
    }
}
