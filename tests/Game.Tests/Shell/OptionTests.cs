/*
 * Checks how stored options survive a change of account, a deletion and a round trip through text.
 * Options are static, so each test works on what its own TestGame set up and Dispose clears that
 * game away.
 */
using static Brimoth.Option.OptionType;

namespace Brimoth.Game.Tests;

public sealed class OptionTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Another_account_starts_fresh_but_keeps_what_is_the_devices()
    {
        Option.ChangeAccount("one");
        Option.SetOption(LoginID, "guest");
        Option.SetOption(EnableMusic, false);
        Option.SetOption(FirstOpenDateTime, "2026-01-01");
        // Changing to the account already in use must not reset anything, so the music stays off.
        Option.ChangeAccount("one");
        Assert.False(Option.GetOption(EnableMusic, true));

        Option.ChangeAccount("two");
        Assert.True(Option.GetOption(EnableMusic, true));
        Assert.Equal(("guest", "2026-01-01"), (Option.GetOption(LoginID, ""), Option.GetOption(FirstOpenDateTime, "")));

        Option.SetOption(ServicesPolicy, "3");
        Option.SetOption(SellTypeALL, true);
        // The login and the accepted policy outlive the deletion; SellTypeALL falls back to the
        // default passed in.
        Option.DeleteAll(isNotTempSave: true);
        Assert.Equal(("guest", "3", false),
            (Option.GetOption(LoginID, ""), Option.GetOption(ServicesPolicy, ""), Option.GetOption(SellTypeALL, false)));
    }

    /// <summary>
    /// "12" guards against a plain enum parse, which accepts any number as a value.
    /// </summary>
    [Theory]
    [InlineData("Korean", SupportLanguage.Language.Korean)]
    [InlineData("klingon", SupportLanguage.Language.English)]
    [InlineData("12", SupportLanguage.Language.English)]
    public void An_unknown_language_is_english(string stored, SupportLanguage.Language expected)
    {
        Option.SetOption(Language, stored);
        Option.InitOptionKey();
        Assert.Equal(expected, Option.GetLanguage());
    }

    [Fact]
    public void Lists_and_objects_come_back_as_they_were_stored()
    {
        Assert.Null(Option.GetSkillAutoSetting(1, 5));
        Option.SetSkillAutoSetting(1, [true, false]);
        // Two flags were stored and five asked for, so the rest are filled up with false.
        Assert.Equal([true, false, false, false, false], Option.GetSkillAutoSetting(1, 5)!);
        // The empty entry between the commas is skipped, not read as zero.
        Option.SetOption(UpgradeNew, "1,,2");
        Assert.Equal([1, 2], Option.GetUpgradeNew());
        Option.Save("offers", new Dictionary<int, ItemReward> { [4] = new(1, 2) });
        Assert.Equal(2, Option.Load<Dictionary<int, ItemReward>>("offers")![4]._count);
    }
}
