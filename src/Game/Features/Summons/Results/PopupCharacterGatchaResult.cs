namespace Brimoth;

/// <summary>Presents the heroes who came from an item or a mail, one after another.</summary>
public sealed class PopupCharacterGatchaResult : PopupBase
{
    private const int RareFame = 5;

    private Queue<Character> _resultList = [];
    private GachaType _shown;

    private SummonAltar Altar => Node.Require<SummonAltar>("Altar");

    public void InitPopup(params IEnumerable<Character> heroes)
    {
        _resultList = new(heroes);
        ShowNext();
    }

    public override void Message(UIButton btn)
    {
        if (btn.Node.Name is "Close1btn" or "Back" && Node.Require("Controls").ActiveSelf)
        {
            ShowNext();
        }
    }

    public override void PopupCloseCall() => SoundManager.Instance.ResumeSound();

    /// <summary>The clip of the hero's fame calls it: the more famous, the longer he keeps the player waiting.</summary>
    public void ShowHero() => Present(isQuick: false);

    private void ShowNext()
    {
        if (!_resultList.TryDequeue(out var record))
        {
            Close();
            return;
        }

        _shown = GachaType.Of(record);
        Node.SetActive("Controls", false);
        Node.SetActive("ItemChangeEffect", false);
        Node.Require<ClipPlayer>().Stop();
        if (_shown.Prize.IsHero)
        {
            Altar.Charge();
            Altar.Glow(_shown.Prize);
            Node.Require<ClipPlayer>().Play($"Ani_CharacterGachaResult_{_shown.Prize.Grade}_1")!.Finished = _ => AnimationEnd();
        }
        else
        {
            Present(isQuick: true);
            AnimationEnd();
        }
    }

    private void Present(bool isQuick)
    {
        var hero = GachaPrize.OfHero(_shown.GetDesignCharacter()._id);
        Altar.Present(hero, hero.Grade >= RareFame, isQuick);
        if (!_shown.Prize.IsHero || _shown.IsReward)
        {
            Altar.ShowKnown(_shown.Prize.IsHero ? hero.Name : $"{hero.Name} X {_shown.Prize.Count}");
        }
    }

    private void AnimationEnd()
    {
        Node.SetActive("Controls", true);
        var goods = GetGoods();
        if (Node.SetActive("Controls/Story", goods is null))
        {
            Node.SetText("Controls/Story", GetStory());
        }
        else
        {
            Node.SetActive("ItemChangeEffect", true);
            Node.Require<RewardRow>("ItemChangeEffect/ItemCardPosition").Show([goods!]);
            Node.Require<ClipPlayer>().Play("Ani_CharacterGachaResult_ItemChange");
        }
    }

    /// <summary>What the player gets in place of the hero; null when he gets the hero.</summary>
    private ItemReward? GetGoods() => !_shown.Prize.IsHero ? new(_shown.Prize.Id, _shown.Prize.Count)
        : _shown.IsReward ? _shown.GetDesignCharacter().GetRewardList().FirstOrDefault()
        : null;

    /// <summary>A hero's keepsake tells who he is.</summary>
    private string GetStory() => Texts.Get(TableManager.Require<DesignItem>()._data
        .Find(item => GachaPrize.OfItem(item._id, 1).CharacterId == _shown.Prize.Id)?._description ?? 0);
}
