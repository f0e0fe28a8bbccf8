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

    /// <summary>The button of a tab with a red dot, if there is one: a pass of the chosen group comes before another group.</summary>
    private static Node? MarkedTab() => Hands.All<TabBar>().SelectMany(static bar => bar.Node.Children)
        .LastOrDefault(static tab => tab.Path("Off/New") is { ActiveInHierarchy: true })?.Child("Button");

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
