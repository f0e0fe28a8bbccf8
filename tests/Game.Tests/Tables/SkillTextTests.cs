/*
 * Checks that a skill's description is filled with the right numbers for its language, levels and
 * hero. The constructor opens an App on a folder of its own and loads skills, their functions and
 * the texts. Each case then picks a language and compares the whole sentence. Language is a shared
 * option, so Dispose sets the options back after closing the App.
 */
namespace Brimoth.Game.Tests;

public sealed class SkillTextTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brimoth-test").FullName;
    private readonly App _app;

    public SkillTextTests()
    {
        _app = new App(new AppOptions { DataFolder = _folder });
        TestTables.Clear();
        // The order of skillFunctionID gives the numbers in the texts: function 2 of skill 100 is
        // row 11.
        TestTables.Add<DesignSkill>("""
            <R id="100" description="1" coolTime="7.5" skillFunctionID="10,11" skillFunctionLevel="1,1"/>
            <R id="101" description="2" skillFunctionID="12" skillFunctionLevel="1"/>
            """);
        // Row 12 holds the 10 of another function as its value. The text of skill 101 takes its
        // damage and range from that row 10.
        TestTables.Add<DesignSkillFunction>("""
            <R skillFunctionId="10" functionType="1" targetCount="3" attackDistanceType="1" attackDistance="100" plusAttackDistance="0"
               range="50" plusRange="2" value="1.5" plusValue="0.25" contentsFunctionPlusValue="0.1"/>
            <R skillFunctionId="11" functionType="12" value="100,10" plusValue="0,0.5" contentsFunctionPlusValue="0,0"/>
            <R skillFunctionId="12" functionType="72" value="10" plusValue="0" contentsFunctionPlusValue="0"/>
            """);
        // The opening angle bracket must be escaped within an XML attribute. In a mark such as
        // value,2,2 the first number picks the function and the second the entry in its list, both
        // counted from 1.
        TestTables.Add<DesignLanguage>("""
            <R id="1" english="Hits {&lt;targetCount,1&gt;} foes up to {&lt;attackDistance,1&gt;} away for {&lt;value,1,1&gt;:P0} damage and stuns them for {&lt;value,2,2&gt;} s, every {&lt;coolTime&gt;} s."
               korean="{&lt;attackDistance,1&gt;} 거리의 적 {&lt;targetCount,1&gt;}명에게 {&lt;value,1,1&gt;:P0} 피해를 주고 {&lt;value,2,2&gt;}초간 기절시킵니다. ({&lt;coolTime&gt;}초)"/>
            <R id="2" english="Your double charges for {&lt;value,1,1&gt;:P0} damage over {&lt;range,1&gt;} paces."/>
            """);
    }

    /// <summary>
    /// Levels up to baseLevel add plusValue and those above it contentsFunctionPlusValue: base 5
    /// and level 7 give 1.5 + 4 * 0.25 + 2 * 0.1 = 2.7, shown as 270%. The distance is 100 of the
    /// row, 110 of the hero and 20 from the stat. The range at level 3 is 50 + 2 * 2 = 54.
    /// </summary>
    [Theory]
    [InlineData(SupportLanguage.Language.English, 100, 1, 1, false,
        "Hits 3 foes up to 100 away for 150% damage and stuns them for 10.0 s, every 7.5 s.")]
    [InlineData(SupportLanguage.Language.English, 100, 5, 7, true,
        "Hits 4 foes up to 230 away for 270% damage and stuns them for 12.0 s, every 6 s.")]
    [InlineData(SupportLanguage.Language.Korean, 100, 1, 1, false,
        "100 거리의 적 3명에게 150% 피해를 주고 10.0초간 기절시킵니다. (7.5초)")]
    [InlineData(SupportLanguage.Language.English, 101, 1, 3, false, "Your double charges for 170% damage over 54 paces.")]
    public void The_text_of_a_skill_tells_its_numbers(
        SupportLanguage.Language language, int skill, int baseLevel, int level, bool hasHero, string text)
    {
        Option.SetLanguage(language);
        var hero = hasHero ? new Hero() : null;
        Assert.Equal(text, TableManager.Require<DesignSkill>().GetDescription(skill, hero, baseLevel, level));
    }

    /// <summary>
    /// The App works in the folder, so it is closed before the folder is deleted.
    /// </summary>
    public void Dispose()
    {
        _app.Dispose();
        Option.InitOptionKey();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>One more target, twenty more reach, four fifths of the cool time.</summary>
    private sealed class Hero : IStatOwner
    {
        /// <summary>
        /// Stats without a case come back unchanged, so the damage and the stun in the hero's
        /// sentence come from the levels alone.
        /// </summary>
        public double GetStat(int functionType, double baseValue, int compareValue, DesignStage.Data? stage = null) =>
            (DesignContentsFunction.Data.FunctionType)functionType switch
            {
                DesignContentsFunction.Data.FunctionType.Skill_TargetCount => baseValue + 1,
                DesignContentsFunction.Data.FunctionType.Skill_Distance => baseValue + 20,
                DesignContentsFunction.Data.FunctionType.Skill_CoolTime => baseValue * 0.8,
                _ => baseValue,
            };

        /// <summary>
        /// Added to the skill's own reach; without a hero the text shows the 100 of the row.
        /// </summary>
        public float GetAttackDistance() => 110;
    }
}
