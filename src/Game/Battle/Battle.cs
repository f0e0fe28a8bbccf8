namespace Brimoth;

/// <summary>Builds the battle of the main scene and starts it after any unseen stories and the start banner.</summary>
public sealed class Battle : Component
{
    private const float SlowTimeScale = 0.2f;

    /// <summary>On the field the player may go to a menu while the banner plays; only a press meant for the scene before is caught.</summary>
    private const float FieldLockSeconds = 0.2f;

    private const float OfferPollSeconds = 0.1f;

    private readonly Queue<BattleStory> _stories = new();
    private BattleData _battleData = null!;
    private bool _isWonHere;

    /// <summary>He drops from the sky as the fight begins, and nothing may cover that.</summary>
    public bool IsBossDue => !_battleData.HasBegun && StartEffect is { } banner && BattleBanner.NamesBoss(banner);

    private string? StartEffect => BattleBanner.StartEffect(_battleData._designStage, _battleData._designWorld, _battleData.IsFarming);

    private BattleObjectHero? Boss => _battleData.GetEnemyList().OfType<BattleObjectHero>().FirstOrDefault(static enemy => enemy._isBoss);

    public BattleData GetBattleData() => _battleData;

    public void InitBattle()
    {
        var root = Node.AddTemplate("Battle/", "Prefab_BattleRoot");
        root.SetActive("UI/Editor", GameStart.Options.IsDev);
        root.OnClick("UI/Editor", Message);
        _battleData = root.Add<BattleData>();
        _battleData.Init();
    }

    /// <summary>The stories not yet seen, then the banner, then the fight. A sleeping game keeps its stories.</summary>
    public void StartPlay()
    {
        if (!SleepMode.IsAsleep)
        {
            UnseenStories().ForEach(_stories.Enqueue);
        }

        if (IsBossDue && Boss is { } boss)
        {
            boss.Look.SetActive(false);
            BattlePreload.ReadEntrance(boss, StartEffect!);
        }

        // They would vanish a moment later.
        SkyButtons.Show(StartEffect is null);
        Invoke(AwaitSight, 0);
    }

    /// <summary>The stage was won, and the fight goes on in it: what the win has to tell comes when the player looks at the field.</summary>
    public void StayAfterWin() => _isWonHere = true;

    /// <summary>The player has woken the game: the fight waits while he hears what has come up meanwhile.</summary>
    public void TellMissedStories()
    {
        if (_battleData.IsPlaying && UnseenStories() is { Count: > 0 } stories)
        {
            _battleData.GamePause(true);
            stories.ForEach(_stories.Enqueue);
            PlayNextIntro();
        }
    }

    public void Message(UIButton button)
    {
        switch (button.Node.Name)
        {
            case "ShowDrawLine":
                _battleData.ShowDrawLine();
                break;
            case "GameStop":
                ToggleTimeScale(0);
                break;
            case "GameSlow":
                ToggleTimeScale(SlowTimeScale);
                break;
        }
    }

    /// <summary>False while a screen that hides the battle is open.</summary>
    public static bool IsAudible => !PopupManager.IsFieldHidden();

    public static void PlayBattleSE(DesignSkillEffect.Data? effect)
    {
        if (!IsAudible || effect is not { _soundName.Length: > 0 })
        {
            return;
        }

        if (effect._soundOverlap)
        {
            SoundManager.Instance.PlayBattleSEOverlap(effect._soundFolder, effect._soundName);
        }
        else
        {
            SoundManager.Instance.PlayBattleSE(effect._soundFolder, effect._soundName);
        }
    }

    /// <summary>The same for what isn't a skill's.</summary>
    public static void PlayBattleSE(string folder, string name)
    {
        if (IsAudible)
        {
            SoundManager.Instance.PlayBattleSE(folder, name);
        }
    }

    protected override void OnUpdate()
    {
        if (_isWonHere && _battleData.IsPlaying && !SleepMode.IsAsleep && !AutoStageMove.IsScreenOpen && !SceneDirector.Instance.IsChangeScene())
        {
            _isWonHere = false;
            TellMissedStories();
        }
    }

    private List<BattleStory> UnseenStories() => BattleStory.Unseen(_battleData._designStage, _battleData._designWorld);

    /// <summary>At the program's start the title lies over the field for a while.</summary>
    private void AwaitSight()
    {
        if (App.Input.IsCovered || App.Input.IsBehind)
        {
            Invoke(AwaitSight, 0);
        }
        else if (Global.Instance._shopNowOnlyList.Count > 0 || PopupManager.IsOpen<PopupFxShopNowOnly>())
        {
            Invoke(AwaitOffers, OfferPollSeconds);
        }
        else
        {
            PlayNextIntro();
        }
    }

    /// <summary>New offers are presented over the whole field as the scene begins. Nothing that follows may pass unseen below them.</summary>
    private void AwaitOffers()
    {
        if (PopupManager.IsOpen<PopupFxShopNowOnly>())
        {
            Invoke(AwaitOffers, OfferPollSeconds);
        }
        else
        {
            PlayNextIntro();
        }
    }

    private void PlayNextIntro()
    {
        if (_stories.TryDequeue(out var story))
        {
            StartScenario(story);
        }
        else
        {
            ShowStartEffect();
        }
    }

    private void StartScenario(BattleStory story)
    {
        var template = ResManager.GetObject("Scenario/", story.Name);
        if (!ScenarioManager.CanPlay(template))
        {
            Log.Error($"The story \"{story.Name}\" is missing or has no clips.");
            PlayNextIntro();
            return;
        }

        _battleData.ScenarioActive(false);
        ScenarioManager.Instance!.StartScenario(template, changeWeapon: true, () => EndScenario(story));
    }

    private void EndScenario(BattleStory story)
    {
        Global.Instance._gameData.SendClientSave(story.SaveType, "1", isForce: false);
        _battleData.ScenarioActive(true);
        PlayNextIntro();
        GlobalMenu.Instance?.IsNewGlobalMenu();
    }

    private void ShowStartEffect()
    {
        if (StartEffect is { } name)
        {
            PopupLock.Show(_battleData._designWorld.IsNormalWorld() ? FieldLockSeconds : 0);
            var banner = BattleBanner.Show(_battleData, name, Play);
            if (Boss is not { } boss)
            {
                return;
            }

            if (BattleBanner.NamesBoss(name))
            {
                BattleBanner.ShowBoss(banner, name, boss, _battleData._designStage);
                boss.Look.SetActive(true);
                boss.Arrive();
            }
            else
            {
                boss.Roar();
            }
        }
        else
        {
            Play();
        }
    }

    private void Play()
    {
        PopupLock.Close();
        SkyButtons.Show(true);
        _battleData.UserFocus();
        _battleData.Play(BattleData.BattlePlay.Play);
    }

    private void ToggleTimeScale(float scale) => Time.Scale = Time.Scale == scale ? 1 : scale;
}
