/*
 * Shows the hot time popup without buffs, with two running buff groups, and with its schedule
 * opened on top. ShowGroups fills the shared EventBuffManager list and only then initialises the
 * popup, and both filled samples go through it.
 */
namespace Brimoth.Harness;

public sealed class HotTimeSamples : IScreenSamples
{
    private const int SampleText = 818001;
    /// <summary>
    /// Lies outside the DayOfWeek values, which run from 0 for Sunday to 6 for Saturday, so it
    /// cannot be taken for a single day.
    /// </summary>
    private const int EveryDay = -1;

    public IEnumerable<Sample> All =>
    [
        Sample.Open<PopupHotTime>("Empty", popup => popup.InitPopup()),
        Sample.Open<PopupHotTime>("Running", ShowGroups),
        Sample.Reach<PopupHottime_Schedule>("", game => game.Open<PopupHotTime>(ShowGroups)) with
        {
            Then = game => game.Press("Name/Information"),
        },
    ];

    /// <summary>
    /// Appends to the manager's list without clearing it, so a second call on the same manager
    /// would show four groups.
    /// </summary>
    private static void ShowGroups(PopupHotTime popup)
    {
        // Both groups are tied to the current time: one is for today's weekday and has no real
        // end, the other ends in three days and carries a condition on the player's look.
        var now = Util.GetCurrentTime();
        EventBuffManager.Instance._eventBuffGroupList.AddRange(
        [
            new() { _name = SampleText, _dayOfWeek = (int)now.DayOfWeek, _endTime = DateTime.MaxValue, _clientBuffList = [Buff(1, 0.5m), Buff(2, 0.2m)] },
            new()
            {
                _name = SampleText, _dayOfWeek = EveryDay, _endTime = now.AddDays(3), _clientBuffList = [Buff(3, 2)],
                _characterConditionList = [UserSide.PlayerLookId()],
            },
        ]);
        popup.InitPopup();
    }

    /// <summary>The first buff types and the first upgrades raise the same stats.</summary>
    private static EventBuff Buff(int type, decimal factor) =>
        new() { _name = TableManager.Require<DesignUpgrade>().Require(type)._name, _type = (EventBuff.Type)type, _valueList = [factor] };
}
