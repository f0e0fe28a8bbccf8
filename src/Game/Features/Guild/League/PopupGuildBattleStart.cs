/*
 * Shows one area and starts a fight, a sweep or a reward claim from it. InitPopup resolves the
 * area's world and stage from the tables, draws what stays the same, and leaves scores and buttons
 * to UpdateView, which LeagueScreens calls again when there are new scores. Scores are read from
 * GuildBattleManager each time, with the area id as the key. The detail panel with the members is
 * filled just while it is active.
 */
namespace Brimoth;

/// <summary>One area of the league: its boss, the scores of both guilds and their members, and the way into the fight.</summary>
public sealed class PopupGuildBattleStart : PopupBase
{
    private const int AheadText = 51564;
    private const int BehindText = 51565;
    private const int DetailAheadText = 51571;
    private const int DetailBehindText = 51572;

    private static readonly Color OwnName = Util.GetColor(96, 209, 255);
    private static readonly Color OwnScore = Util.GetColor(0, 255, 3);

    private GuildData _guildData = null!;
    private int _designId;
    private DesignWorld.Data _designWorld = null!;
    private DesignStage.Data _designStage = null!;
    private Node _detailInfo = null!;

    private static GuildBattleManager League => GuildBattleManager.Instance;

    /// <summary>
    /// Read anew on each use, so the sweep button follows the manager's current score and not the
    /// one at opening.
    /// </summary>
    private double HighScore => League.GetMyAreaHighScore(_designId);

    public void InitPopup(GuildData guildData, int designId)
    {
        // Asks for fresh scores first; the drawing below uses what the manager holds at that
        // moment.
        League.RequestGuildLeagueUserScore(timeCheck: true);
        (_guildData, _designId, _detailInfo) = (guildData, designId, Node.Require("DetailInfo"));
        var area = League.GetArea(designId);
        _designWorld = TableManager.Require<DesignWorld>().Require(area.worldId);
        // The fight and the sweep both use stage 1 of the area's world.
        _designStage = WorldEntry.RequireStage(area.worldId, 1);
        ShowArea(area);
        // SetActive hands back the state it was given, so the grade is drawn just when there is a
        // score to grade.
        if (Node.SetActive("Best/Fought", HighScore > 0))
        {
            ScoreGrade.ShowBest(Node.Require("Best/Fought/Grade"), HighScore);
        }

        Node.SetActive("Best/NotFought", HighScore <= 0);
        Node.Require<EntryButton>("StartButton").Show(_designWorld);
        Node.OnClick("StartButton", StartFight);
        Node.OnClick("Best/RewardButton", ClaimOrListRewards);
        UpdateView();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "DetailOpenBtn" or "DetailCloseBtn":
                ShowDetailInfo(btn.Node.Name == "DetailOpenBtn");
                return true;
            case "SweepButton":
                PopupManager.Open<PopupGuildBattleSweep>().InitPopup(_designId, _designStage);
                return true;
            default:
                return false;
        }
    }

    public override void UpdateCurrency()
    {
        base.UpdateCurrency();
        // A change of currency can make the sweep affordable or not, so the button is checked
        // again.
        UpdateSweepButton();
    }

    /// <summary>Refreshes the scores of the field below, unless that has closed too.</summary>
    public override void PopupCloseCall()
    {
        // The scores belong to the field, so nothing is requested once the player has left the
        // guild, the field is closed, or the manager's own check refuses.
        if (Global.Instance._isJoinedGuild && PopupManager.IsOpen<PopupGuildBattleField>() && GuildBattleManager.CheckRequestGuildLeague())
        {
            League.RequestGuildLeagueUserScore(timeCheck: true);
        }
    }

    public void UpdateView()
    {
        var (scores, score) = (Node.Require("GuildScore"), League.GetAreaScore(_designId));
        ShowSides(scores, AheadText, BehindText);
        // The pre-season's rival is a table entry and no guild of the group, so there are no
        // members to list.
        scores.SetActive("DetailOpenBtn", !League.IsPreSeason());
        // The gauge is hidden as long as the score equals its default, when there is nothing to
        // divide between the sides.
        scores.SetActive("Guage", score != default);
        scores.Require<UISlider>("Guage").Value = score.Share;
        UpdateSweepButton();
        UpdateBattleReward();
        // A closed panel is skipped here because ShowDetailInfo fills it on opening.
        if (_detailInfo.ActiveSelf)
        {
            FillDetailInfo();
        }
    }

    /// <summary>
    /// The lit state and the action in ClaimOrListRewards hang on the same flag: lit means that a
    /// press claims, unlit that it lists the rewards.
    /// </summary>
    public void UpdateBattleReward() => Node.SetOn("Best/RewardButton", League._IsRewardBattleReward);

    private static void ClaimOrListRewards(UIButton button)
    {
        if (GuildBattleManager.LockGuildLeague())
        {
            return;
        }

        if (League._IsRewardBattleReward)
        {
            // The pressed button goes along with the request.
            WebConnector.Add<WWWRecvGuildLeagueBattleReward>().Req(button);
        }
        else
        {
            PopupManager.Open<PopupGuildBossRewardList>().InitPopup();
        }
    }

    private static void FillMember(Node row, GuildLeagueUserInfo user, double score)
    {
        ItemCharacterCard.Add(row.Require("CharacterCardPosition"), PlayerTexts.GetLookId(user._charId, user._legendId));
        var (name, points) = (row.SetText("Name", user._userName), row.SetText("Score", UnitNumberLabel.ConvertUnitText(score)));
        // Own scores stand out by colour; SetActive's result doubles as the test for the player's
        // own row.
        if (row.SetActive("Own", user._userId == League._userId))
        {
            (name.Color, points.Color) = (OwnName, OwnScore);
        }
    }

    private void ShowArea(DesignGuildBattleArea.Data area)
    {
        Node.SetText("BGRoot/Title", _designWorld._name);
        LeaguePictures.ShowArea(Node, area);
        Node.SetIcon("Picture/Plate/BossImg", _designStage._sprite);
        Node.SetText("Picture/Plate/BossName", TableManager.Require<DesignCharacter>().Require(area.characterId)._name);
        Node.Require<RewardRow>("PvPReward/WinReward/ItemCardPosition").Show(area._winRewards);
        Node.Require<RewardRow>("PvPReward/LoseReward/ItemCardPosition").Show(area._loseRewards);
    }

    /// <summary>
    /// A sweep repeats the best score, so without one there is nothing to repeat, even if the cost
    /// could be paid.
    /// </summary>
    private void UpdateSweepButton() => Node.Require<UIButton>("SweepButton").IsEnabled = HighScore > 0 && WorldEntry.CanPay(_designWorld);

    private void StartFight()
    {
        // The lock is tested first, so the cost check is not reached while the league is closed.
        if (!GuildBattleManager.LockGuildLeague() && WorldEntry.CheckCost(_designWorld))
        {
            GuildFight.Enter(_designStage);
        }
    }

    private void ShowSides(Node parent, int aheadText, int behindText)
    {
        var score = League.GetAreaScore(_designId);
        ShowSide(parent.Require("MyGuild"), LeagueSide.Own(_guildData), score);
        // The score is swapped for the rival, so that ShowSide can treat Mine as the points of the
        // side it draws. At 300 to 100 the own side gets the ahead text with 300 and a gap of 200,
        // the rival the behind text with 100 and the same 200.
        ShowSide(parent.Require("Enemy"), LeagueSide.Rival, score.Swap());

        void ShowSide(Node node, LeagueSide side, AreaScore seen)
        {
            side.Show(node);
            node.SetActive("GuildIcon/Win", seen.IsAhead);
            var (points, gap) = (UnitNumberLabel.ConvertUnitText(seen.Mine), UnitNumberLabel.ConvertUnitText(Math.Abs(seen.Mine - seen.Theirs)));
            // On a tie neither text fits, and the bare points are shown.
            node.SetText("Point", seen.IsAhead || seen.IsBehind ? Texts.Format(seen.IsAhead ? aheadText : behindText, points, gap) : points);
        }
    }

    private void ShowDetailInfo(bool isShow)
    {
        // The panel is made active for both directions: opening starts from a hidden panel, and
        // closing must stay visible until its animation ends.
        _detailInfo.SetActive(true);
        var sequence = AnimationSequence.Add(_detailInfo);
        if (isShow)
        {
            // Without a callback the sequence would destroy the panel at its end.
            sequence.PlaySequence("Ani_Popup_GuildBattleStart_DetatilOpen", static _ => { });
            FillDetailInfo();
        }
        else
        {
            // The panel is hidden in the callback and not here, which would cut the animation off.
            sequence.PlaySequence("Ani_Popup_GuildBattleStart_DetatilClose", _ => EndDetailClose());
        }
    }

    private void EndDetailClose() => _detailInfo.SetActive(false);

    private void FillDetailInfo()
    {
        ShowSides(_detailInfo.Require("AniRoot/DetailTopInfo"), DetailAheadText, DetailBehindText);
        FillMembers("AniRoot/MyGuildDetail", League._guildId);
        FillMembers("AniRoot/EnemyDetail", League.GetCurrentMatchGuildId());
    }

    /// <summary>Those who have left the guild still count for it, but are not listed.</summary>
    private void FillMembers(string path, int guildId)
    {
        // A guild without user data gets an empty dictionary; the filter below then drops all its
        // scores and the list stays empty.
        var users = League._regularLeagueInfo._users.GetValueOrDefault(guildId) ?? [];
        // The filter also protects the lookup by user id in the Fill below, which would throw for
        // a score whose user is not in the dictionary.
        var scores = League.GetUserScores(guildId, _designId)
            .Where(score => users.ContainsKey(score._userId))
            .OrderByDescending(static score => score._highScore);
        _detailInfo.Require<RowList>(path).Fill(scores, (row, score) => FillMember(row, users[score._userId], score._highScore));
    }
}
