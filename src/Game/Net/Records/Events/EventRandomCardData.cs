using System.Globalization;

namespace Brimoth;

/// <summary>A card of a card event.</summary>
public sealed class EventRandomCardData
{
    public const int MainReward = 1;

    /// <summary>The card was turned over, and its reward paid.</summary>
    public bool _isReward;

    /// <summary>From 1, into the reward lists of the event.</summary>
    public int _rewardIdx;

    /// <summary>Reads the text form of a page: the turned flag and the reward index of each card, all joined by commas.</summary>
    public static List<EventRandomCardData> Parse(string text) =>
    [
        .. text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Chunk(2)
            .Where(static pair => pair.Length == 2)
            .Select(static pair => new EventRandomCardData { _isReward = ReadNumber(pair[0]) > 0, _rewardIdx = ReadNumber(pair[1]) }),
    ];

    /// <summary>The text that <see cref="Parse"/> reads.</summary>
    public static string Write(IEnumerable<EventRandomCardData> cards) =>
        string.Join(',', cards.Select(static card => $"{(card._isReward ? 1 : 0)},{card._rewardIdx}"));

    private static int ReadNumber(string piece) => int.Parse(piece, CultureInfo.InvariantCulture);
}
