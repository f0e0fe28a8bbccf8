using Language = Brimoth.SupportLanguage.Language;

namespace Brimoth;

/// <summary>The page of an event that the server defines, below the picture that the server names.</summary>
public abstract class EventView : EventPage
{
    private int _id;

    public void InitView(int id)
    {
        _id = id;
        if (GetData() is { } item)
        {
            InitHeader(item._name);
            ShowPicture(ImageUrl(item, Option.GetLanguage()));
            item.SetRead();
            Build();
        }
    }

    public sealed override void UpdateView()
    {
        if (GetData() is not null)
        {
            UpdateState();
            UpdateRemainTimeLabel();
        }
    }

    public static string ImageUrl(EventList item, Language language)
    {
        string[] choices = language switch
        {
            Language.Korean => [],
            Language.Chinese or Language.Chinese_Simple => [item._imgUrlChn, item._imgUrlEng],
            Language.Japanese => [item._imgUrlJpn, item._imgUrlEng],
            _ => [item._imgUrlEng],
        };
        return choices.FirstOrDefault(address => address.Length > 0, item._imgUrl);
    }

    /// <summary>Takes the event's newest records. False for an event of another kind, or one without them.</summary>
    protected abstract bool Bind(EventList item);

    /// <summary>Builds the parts that stay the same while the page is open.</summary>
    protected abstract void Build();

    protected abstract void UpdateState();

    protected abstract void UpdateRemainTimeLabel();

    /// <summary>For a page whose state changes as time passes.</summary>
    protected void UpdateEverySecond() => InvokeRepeating(UpdateWhileRunning, 1, 1);

    /// <summary>Does nothing once the event has ended: the hub reports that.</summary>
    protected void UpdateWhileRunning()
    {
        if (Global.Instance._eventManager.GetEvent(_id) is { } item && Bind(item))
        {
            UpdateState();
        }
    }

    /// <summary>Null once the event has ended.</summary>
    private EventList? GetData() => Global.Instance._eventManager.GetEvent(_id) is { } item && Bind(item) ? item : null;

    private void ShowPicture(string address)
    {
        var picture = Node.Require<UITexture>("Header/Texture");
        Node.SetActive("Header/Background", address.Length == 0);
        picture.Node.SetActive(address.Length > 0);
        picture.Texture = ResManager.GetDownloadTexture(address);
        if (picture.Texture is null)
        {
            DownLoadTexture.Instance.Add(address, picture, fileSave: true);
        }
    }
}
