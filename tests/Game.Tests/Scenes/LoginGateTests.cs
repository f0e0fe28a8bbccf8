/*
 * Runs the login scene with changed configuration and checks whether it stops at a popup, stays at
 * a box, or goes on. ReplaceEnvironmentAt must be called before the login is driven, because it
 * hooks StartWatch.Began and swaps the settings when the named step starts.
 */
namespace Brimoth.Game.Tests;

/// <summary>What the configuration files can do to a login.</summary>
public sealed class LoginGateTests : RealGame
{
    private const int TooOldText = 100020;

    [Theory]
    [InlineData("2000-01-01", "2999-01-01", true)]
    [InlineData("2000-01-01", "2000-01-02", false)]
    [InlineData("2000-01-01", "soon", false)]
    public void The_login_stops_only_inside_the_maintenance_window(string start, string end, bool stops)
    {
        ReplaceEnvironmentAt("maintenance", ("MAINTERNANCE_START_TIME", start), ("MAINTERNANCE_END_TIME", end));

        // Either outcome ends this wait, so a login that is let through does not hang the test.
        // Escape is pressed afterwards because the popup has to withstand it.
        Until(() => PopupManager.IsOpen<PopupMaintenance>() || StartWatch.Current == "terms", "the window is checked", PressOn);
        _player.Step(60);
        _player.Press(Key.Escape);
        _player.Step(60);

        Assert.Equal(stops, PopupManager.IsOpen<PopupMaintenance>());
    }

    [Fact]
    public void A_version_that_is_too_old_gets_a_box_that_stays()
    {
        ReplaceEnvironmentAt("version", ("CLIENT_FORCED_VERSION", "99"));

        Until(() => Box is not null, "the box");
        _player.Step(60);
        _player.Press("Msg_MsgBox_One/Close");
        _player.Step(60);

        Assert.Equal((TableManager.CommonString(TooOldText), "version"), (Box, StartWatch.Current));
    }

    [Fact]
    public void Only_servers_with_a_scheme_and_a_port_are_listed() => Assert.Equal(
        [(true, "https://one.test", 443), (false, "http://five.test", 80)],
        LoginScene.ParseServers("HTTPS://One.test:443, http://two.test:80,,http://three.test,ftp://four.test:21,http://five.test:80"));

    private static void ReplaceEnvironmentAt(string step, params (string Key, string Value)[] settings) => StartWatch.Began = began =>
    {
        if (began == step)
        {
            var rows = settings.Select(setting => $"""<Config Environment="{setting.Key}" Value="{setting.Value}"/>""");
            Config.InitEnvironmentConfig($"<Root>{string.Concat(rows)}</Root>");
        }
    };
}
