/*
 * Checks how numbers and remaining times are turned into text. The constructor fills the static
 * table registry with a few language and unit rows, and Dispose empties it again. Tests that call
 * Calc or GetString work on these rows alone. Those that go through the Convert methods start a
 * game first, and the units 만 and 억 that they expect are not among the rows here.
 */
using static Brimoth.UnitNumberLabel.UnitStyle;
using static Brimoth.UpdateTimeLabel.eType;

namespace Brimoth.Game.Tests;

public sealed class LabelTests : IDisposable
{
    public LabelTests()
    {
        TestTables.Clear();
        TestTables.Add<DesignLanguage>("""
            <R id='1' english='K'/><R id='2' english='M'/><R id='3' english='B'/>
            <R id='55712' english='{0} days'/><R id='55713' english='{0} hours'/><R id='55714' english='{0} minutes'/><R id='55715' english='soon'/>
            """);
        // The numbers in unitText are ids of DesignLanguage rows, here K, M and B. A unitNumber of
        // 4 goes with groups of three digits, 5 with groups of four: 12345 is 12.3K or 1K 2345.
        TestTables.Add<DesignStandardTime>("""
            <R id='1' language='English' utc='0' unitNumber='4' unitMinNumber='1' unitText='1,2,3'/>
            <R id='2' language='Korean' utc='+9' unitNumber='5' unitMinNumber='1' unitText='1,2,3'/>
            """);
    }

    public void Dispose() => TestTables.Clear();

    /// <summary>
    /// Digits are cut and not rounded: 1999 gives 1.9K. Past the last unit the number just grows,
    /// as in 12345.6B. Normal writes two groups at most, so 123456789 loses its last four digits,
    /// and a group of zeros is left out.
    /// </summary>
    [Theory]
    [InlineData("999", SupportLanguage.Language.English, Dot, "999")]
    [InlineData("1999", SupportLanguage.Language.English, Dot, "1.9K")]
    [InlineData("123456", SupportLanguage.Language.English, Dot, "123.4K")]
    [InlineData("1234567", SupportLanguage.Language.English, Dot, "1.2M")]
    [InlineData("12345678901234", SupportLanguage.Language.English, Dot, "12345.6B")]
    [InlineData("1045678901", SupportLanguage.Language.English, TwoDigits, "1.04B")]
    [InlineData("12345", SupportLanguage.Language.Korean, Normal, "1K 2345")]
    [InlineData("10000", SupportLanguage.Language.Korean, Normal, "1K")]
    [InlineData("123456789", SupportLanguage.Language.Korean, Normal, "1M 2345K")]
    public void Large_numbers_get_units(string digits, SupportLanguage.Language language, UnitNumberLabel.UnitStyle style, string expected) =>
        Assert.Equal(expected, UnitNumberLabel.Calc(TableManager.Require<DesignStandardTime>().GetData(language), digits, style));

    /// <summary>
    /// In these rows a single digit before the point gets two decimals, more digits get one, and
    /// the rest is cut: 1.04B but 104.5M.
    /// </summary>
    [Theory]
    [InlineData(9999, SupportLanguage.Language.English, "9999")]
    [InlineData(10456, SupportLanguage.Language.English, "10.4K")]
    [InlineData(104567890, SupportLanguage.Language.English, "104.5M")]
    [InlineData(1045678901, SupportLanguage.Language.English, "1.04B")]
    [InlineData(10456789, SupportLanguage.Language.Korean, "1045.6만")]
    [InlineData(104567890, SupportLanguage.Language.Korean, "1.04억")]
    public void Combat_power_is_written_finely_enough_to_see_a_gain(double power, SupportLanguage.Language language, string expected)
    {
        using var game = new HeadlessGame();
        Option.SetLanguage(language);
        Assert.Equal(expected, UnitNumberLabel.ConvertPowerText(power));
    }

    /// <summary>
    /// As a double, 0.01f * 100.0 lies just under 1, so plain cutting would write 0. A real
    /// fraction such as 1.9 is still cut, and -0.4 loses its sign.
    /// </summary>
    [Theory]
    [InlineData(0.01f * 100.0, "1")]
    [InlineData(1.9, "1")]
    [InlineData(-0.4, "0")]
    public void A_whole_number_is_written_as_itself_though_steps_have_missed_it_by_a_hair(double number, string expected)
    {
        using var game = new TestGame();
        Assert.Equal(expected, UnitNumberLabel.ConvertUnitText(number));
    }

    /// <summary>
    /// The borders belong to the smaller unit: exactly one day is 24 hours, and exactly 60 seconds
    /// is already soon. Beyond 90 days and at zero the text is empty. The clock counts hours past
    /// 24 and stops at zero for negative times.
    /// </summary>
    [Theory]
    [InlineData(Remain, 90 * 86400, "90 days")]
    [InlineData(Remain, (90 * 86400) + 1, "")]
    [InlineData(Remain, 86400, "24 hours")]
    [InlineData(Remain, 61, "1 minutes")]
    [InlineData(Remain, 60, "soon")]
    [InlineData(Remain, 0, "")]
    [InlineData(InstantShopTime, 108000, "30:00:00")]
    [InlineData(InstantShopTime, -5, "00:00:00")]
    public void Times_left_are_told_in_words_or_as_a_clock(UpdateTimeLabel.eType type, int seconds, string expected) =>
        Assert.Equal(expected, UpdateTimeLabel.GetString(type, TimeSpan.FromSeconds(seconds)));
}
