/*
 * Opens the guild screen only when the daily check-in is due or an affordable sign waits, so both
 * are asked before any navigation. The check-in comes first, then at most one sign is taken in a
 * run.
 */
namespace Brimoth.Harness;

/// <summary>Checks in once a day, and lights a star when it is cheap.</summary>
internal sealed class GuildVisit(Hands hands) : Errand(hands)
{
    private const string CheckIn = "CheckInBtnOn";

    /// <summary>Relics want the same dust.</summary>
    private const int DustParts = 4;

    private readonly DailyChores _checkIn = new(hands.Game);

    public override void Run()
    {
        if (!Global.Instance._isJoinedGuild || (!_checkIn.IsDue() && NextSign() is null) || !Hands.Open("TopMenu/Menu", "Grid/Guild"))
        {
            return;
        }

        _checkIn.Do(() => !Game.Shows(CheckIn) || Hands.Use(CheckIn));
        if (NextSign() is { } sign)
        {
            Hands.Press("ZodiacBtn", $"Grid/{sign.category}");
            Hands.Press($"{sign.id}/Root", "GetBtn");
        }
    }

    /// <summary>
    /// Considers only the first sign not yet taken; if that one is too dear, the result is null
    /// even when a later sign would be cheaper.
    /// </summary>
    private static DesignZodiacSign.Data? NextSign() =>
        TableManager.Require<DesignZodiacSign>()._data.Find(row => !ZodiacSignManager.Instance.IsGet(row.id)) is { } next
        && IsWithinShare(next._needItems, DustParts)
            ? next
            : null;
}
