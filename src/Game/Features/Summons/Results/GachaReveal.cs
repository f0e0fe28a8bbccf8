using System.Collections;

namespace Brimoth;

/// <summary>
/// Shows the results of a summon on its screen: the cards are dealt face down and turned one by one, then the best rises above
/// the altar.
/// </summary>
public sealed class GachaReveal : Component
{
    private const float DealSeconds = 0.03f;
    private const float TurnSeconds = 0.13f;
    private const float AllTurnsSeconds = 1.8f;
    private const float ShiverSeconds = 0.55f;

    /// <summary>The cards turn to a rising scale of five tones, in half tones from the recorded one.</summary>
    private static readonly int[] Scale = [-9, -7, -5, -2, 0, 3, 5, 7, 10, 12];

    private readonly List<GachaResultCard> _cards = [];
    private GachaOdds _odds = null!;
    private Action _ended = null!;

    private SummonAltar Altar => Node.Require<SummonAltar>("Altar");

    private GachaResultCard Best => _cards.MaxBy(card => card.Prize.Rank)!;

    /// <param name="isFxSkip">All is shown at once.</param>
    public void Play(GachaResult result, bool isFxSkip, Action ended)
    {
        (_odds, _ended) = (GachaOdds.Of(result.Offer), ended);
        AddCards(result, isFxSkip);
        if (isFxSkip || _cards.Count == 0)
        {
            CancelAnimation();
        }
        else
        {
            StopAllRoutines();
            StartRoutine(OnGachaAnimation());
        }
    }

    /// <summary>Shows all that is left at once.</summary>
    public void CancelAnimation()
    {
        StopAllRoutines();
        HashSet<Engine.Sound> soundList = [];
        _cards.ForEach(card => card.CancelAnimation(soundList));
        if (_cards.Count > 0)
        {
            Altar.Present(Best.Prize, _odds.IsRare(Best.Prize.Grade), isQuick: true);
        }

        End();
    }

    /// <summary>The event rewards take their places in the grid now, and stay hidden until the end.</summary>
    private void AddCards(GachaResult result, bool isFxSkip)
    {
        var grid = Node.Require<GachaResultGrid>("Grid");
        grid.Node.RemoveChildren();
        _cards.Clear();
        foreach (var prize in result.GetPrizes())
        {
            var card = grid.Node.AddTemplate("Summon/", "Prefab_GridItem").Add<GachaResultCard>();
            card.Init(prize, isJumpEffect: result.Offer._isGradeJump && !isFxSkip, isSpeedUp: isFxSkip);
            _cards.Add(card);
        }

        foreach (var reward in result.EventRewards)
        {
            var card = ItemCard.Add(grid.Node, reward.GetItem(), baseTouch: true, isCondtion: false);
            card.Bonus(true);
            card.Node.SetActive(false);
        }

        grid.Reposition();
    }

    private IEnumerator OnGachaAnimation()
    {
        Altar.Charge();
        foreach (var card in _cards)
        {
            card.Deal();
            yield return Wait.Seconds(DealSeconds);
        }

        yield return Wait.Until(() => !Altar.IsMoving);
        var (hasShivered, best) = (false, Best);
        foreach (var (index, card) in _cards.Index())
        {
            // Of several rare cards, only the first and the best delay the reveal.
            if (_odds.IsRare(card.FirstFace.Grade) && (!hasShivered || card == best))
            {
                hasShivered = true;
                card.Shiver();
                yield return Wait.Seconds(ShiverSeconds);
            }

            var tone = Scale[index * Scale.Length / Math.Max(_cards.Count, Scale.Length)];
            card.Turn(pitch: MathF.Pow(2, tone / 12f), isBest: card == best);
            Altar.Glow(card.FirstFace);
            yield return Wait.Seconds(Math.Min(TurnSeconds, AllTurnsSeconds / _cards.Count));
        }

        yield return Wait.Until(() => !CheckAnimation());
        Altar.Present(best.Prize, _odds.IsRare(best.Prize.Grade), isQuick: false);
        yield return Wait.Until(() => !Altar.IsMoving);
        End();
    }

    private bool CheckAnimation() => _cards.Exists(card => card.IsAnimationPlaying());

    private void End()
    {
        ShowEventReward();
        _ended();
    }

    private void ShowEventReward() => Util.ActiveChild(Node.Require("Grid"), true);
}
