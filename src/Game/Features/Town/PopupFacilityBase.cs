namespace Brimoth;

/// <summary>The screen of one facility ("Town/Facility"): its card and, while it is closed, the town level that opens it.</summary>
public abstract class PopupFacilityBase : PopupBase
{
    /// <summary>The title, made of the facility's level and name.</summary>
    public const int TitleText = 828002;

    private const int OpensAtText = 22655;

    private CompFacility _compFacility = null!;

    protected CompFacility Head { get; private set; } = null!;

    protected DesignFacility.Data Facility => _compFacility.GetDesignFacility();

    protected TownFacility? Owned => TownManager.Instance.GetFacility(Facility.id);

    /// <summary>Level 1 while the facility is locked.</summary>
    protected int Level => Owned?._level ?? 1;

    /// <param name="compFacility">Its card on the town's map.</param>
    public virtual void InitPopup(CompFacility compFacility)
    {
        _compFacility = compFacility;
        Head = CompFacility.Add(Node.Require("AniRoot/FacilityPosition"), Facility.id, CompFacility.DisplayType.DetailInfo);
        UpdateInfo();
    }

    public virtual void UpdateInfo()
    {
        Node.SetText("AniRoot/TitleLabel", TitleText, Level, Texts.Get(Facility.name));
        Node.SetActive("AniRoot/Buttons", Owned is not null);
        Node.SetActive("AniRoot/NotOpenLabel", Owned is null);
        Node.SetText("AniRoot/NotOpenLabel", OpensAtText, Facility.openTownLevel);
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    public override void PopupCloseCall()
    {
        if (_compFacility.Alive())
        {
            _compFacility.FacilitySelect(false);
        }
    }
}
