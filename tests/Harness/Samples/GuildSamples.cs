/*
 * Lists the states in which the guild screens are shown, each a Sample that gets to its popup by
 * pressing buttons from the main menu. Outsider builds the route through Open; Member and Leader
 * take that same Sample and add a Prepare step that joins or founds a guild. Entries in the list
 * then adjust the result using "with", which replaces a property rather than adding to it. A
 * Prepare given there must therefore join or found the guild itself, as WriteMuch and
 * LightTwoSigns do.
 */
using static Brimoth.GuildMemberRole;

namespace Brimoth.Harness;

public sealed class GuildSamples : IScreenSamples
{
    private const int SecondSign = 12;

    /// <summary>What lies under a sheet.</summary>
    private static readonly string[] Covered = ["LeftInfo", "RightInfo"];

    /// <summary>
    /// Built anew at each read, because the property has an expression body and stores nothing.
    /// </summary>
    public IEnumerable<Sample> All =>
    [
        Outsider<PopupGuildList>(""),
        Outsider<PopupGuildList>("NotFound") with { Then = static game => game.Type("GuildSearchInput", "Nowhere", submit: true) },
        Outsider<PopupGuildList>("Founding", "MakeGuildBtn") with { Unchecked = Covered },
        Outsider<PopupGuildMarkSelect>("", "MakeGuildBtn", "GuildMarkSettingBtn"),
        Member<PopupGuild>("Member"),
        Leader<PopupGuild>("Master"),
        Leader<PopupGuild>("CheckedIn", "CheckInBtnOn") with { Then = static game => game.Back() },
        Leader<PopupGuild>("Roles", "MemberGradeSelectBtn") with { Unchecked = Covered },
        Leader<PopupGuild>("Applicants", "ApplyListBtn") with { Unchecked = Covered },
        Leader<PopupGuild>("NoApplicants", "ApplyListBtn", "NoBtn"),
        Leader<PopupGuild>("Settings", "SettingBtn") with { Unchecked = Covered },
        Leader<PopupGuild>("LongTexts") with { Prepare = WriteMuch },
        Member<PopupGuildRanking>("", "RankingBtn"),
        Member<PopupGuildZodiac>("Way", "ZodiacBtn", "18/Root") with { Prepare = LightTwoSigns, Unchecked = ["ZodiacField"] },
        Member<PopupGuildZodiac>("Lit", "ZodiacBtn") with { Prepare = LightTwoSigns, Unchecked = ["ZodiacField"] },
        Member<PopupGuildZodiac>("Second", "ZodiacBtn", "TopUI/ScrollView/Grid/2") with { Unchecked = ["ZodiacField"] },
    ];

    /// <summary>
    /// LeagueSamples also starts here, so a change to these two menu presses moves the league
    /// screens too. With no further presses the route ends at the guild entry of the menu.
    /// </summary>
    public static void Open(HeadlessGame game, params ReadOnlySpan<string> presses)
    {
        game.Press("TopMenu/Menu", "Grid/Guild");
        game.Press(presses);
    }

    private static Sample Outsider<T>(string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => Open(game, presses));

    private static Sample Member<T>(string state, params string[] presses) where T : PopupBase =>
        Outsider<T>(state, presses) with { Prepare = static call => call.JoinGuild() };

    private static Sample Leader<T>(string state, params string[] presses) where T : PopupBase =>
        Outsider<T>(state, presses) with { Prepare = static call => call.FoundGuild(Deputy, Elite, Superior, Normal) };

    /// <summary>
    /// Stands in place of Leader's Prepare, so the guild has to be founded before its name and
    /// notice can be changed. The notice is one sentence repeated four times.
    /// </summary>
    private static void WriteMuch(Call call)
    {
        call.FoundGuild();
        var notice = string.Concat(Enumerable.Repeat("Soup is at six, and the boss comes soon after it. ", 4));
        call.ChangeGuild(SampleGuilds.OwnName, guild => guild with { _name = "WWWWWWWWWWWW", _notice = notice });
    }

    /// <summary>
    /// Joins first, since it replaces Member's Prepare. The path to sign 12 is asked for with a
    /// test that answers false for any sign, and each sign on it becomes an entry in the account's
    /// answer.
    /// </summary>
    private static void LightTwoSigns(Call call)
    {
        call.JoinGuild();
        call.Account.Get<GetZodiacSignAck>()._zodiacSigns =
            ZodiacSignRules.GetPath(SecondSign, static _ => false).ConvertAll(static sign => new ZodiacSign { _designId = sign.id });
    }
}
