/*
 * Lists samples of the options popup and two popups reached from its account tab; In hands its
 * presses to Open, which goes through the top menu first and then presses them in order.
 */
namespace Brimoth.Harness;

public sealed class SettingsSamples : IScreenSamples
{
    public IEnumerable<Sample> All =>
    [
        In<PopupOption>("Game"),
        In<PopupOption>("Account", "Filter/Account/Button"),
        In<PopupOptionLanguageSelect>("", "Filter/Account/Button", "LanguageSelect/Button"),
        In<PopupOptionFanComunity>("", "Filter/Account/Button", "FanCommunity"),
    ];

    public static void Open(HeadlessGame game, params string[] presses) => game.Press(["TopMenu/Menu", "Option", .. presses]);

    private static Sample In<T>(string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => Open(game, presses));
}
