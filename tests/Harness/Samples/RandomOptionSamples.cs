/*
 * Lists the ways the harness reaches the random option popup and the two popups opened from it.
 * Legend samples go through Reach, which stores options for the first legend in Prepare; Open then
 * shows that legend and presses the given buttons in order. Skill samples use OpenSkill instead
 * and carry no Prepare.
 */
namespace Brimoth.Harness;

public sealed class RandomOptionSamples : IScreenSamples
{
    private static int LegendId => Call.Table<DesignLegend>()._data[0]._id;

    public IEnumerable<Sample> All =>
    [
        Reach<PopupRandomOption>("Fresh") with { Prepare = call => call.SetLegendOptions(LegendId, fame: 1) },
        Reach<PopupRandomOption>("FullSet", "1/On/Lock"),
        Reach<PopupRandomOption>("Rolling", "AutoSettingBtn", "GradeSetting/6/Button", "SelectAll") with
        {
            Prepare = call => call.SetLegendOptions(LegendId, 3, 103, 114, 124),
            Then = StartRolling,
        },
        Sample.Reach<PopupRandomOption>("Skill", OpenSkill),
        Reach<PopupRandomOptionAutoSetting>("", "AutoSettingBtn", "114", "AutoAll"),
        Reach<PopupRandomOptionProbability>("", "InfoButton"),
        Sample.Reach<PopupRandomOptionProbability>("Skill", static game =>
        {
            OpenSkill(game);
            game.Press("InfoButton");
        }),
    ];

    /// <summary>
    /// The Prepare set here is a default. A caller's own "with" replaces it whole, as Fresh does to
    /// store fame 1 without naming options.
    /// </summary>
    private static Sample Reach<T>(string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => Open(game, presses)) with { Prepare = call => call.SetLegendOptions(LegendId, 3, 103, 116, 124) };

    private static void Open(HeadlessGame game, string[] presses)
    {
        game.Open<PopupRandomOption>(popup => popup.InitPopup(RandomOption.eType.Legend, LegendId));
        game.Press(presses);
    }

    /// <summary>
    /// Takes the first skill whose option type is above zero; First throws if the table has no such
    /// row.
    /// </summary>
    private static void OpenSkill(HeadlessGame game) => game.Open<PopupRandomOption>(static popup => popup.InitPopup(
        RandomOption.eType.Skill, Call.Table<DesignCharacterSkill>()._data.First(skill => skill._randomOptionRandomType > 0)._skillId));

    private static void StartRolling(HeadlessGame game)
    {
        game.Tap("AutoStartBtn");
        game.Wait(0.8f);
    }
}
