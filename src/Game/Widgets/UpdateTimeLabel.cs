namespace Brimoth;

/// <summary>A label that counts to a moment of the game clock.</summary>
public class UpdateTimeLabel : Component
{
    public eType _type = eType.Remain;

    /// <summary>Lets a label in words refresh itself; clocks always do.</summary>
    public bool _updateTime;

    /// <summary>Seconds from one refresh to the next.</summary>
    public float _updateSeconds = 10;

    public bool _autoHide;

    /// <summary>A text that takes the time as {0}; 0 for none.</summary>
    public int _optionLanguageId;

    /// <summary>Shown once a remaining time has run out.</summary>
    public int _endLanguageId = Texts.Ended;

    private DateTime _pivotTime;
    private Action? _endCall;
    private float _seconds;

    public enum eType
    {
        None = 0,
        Remain = 1,
        Reset = 2,
        Refresh = 3,
        currentTime = 4,
        InstantShopTime = 5,
        Size = 6,
        Opening = 7,
    }

    /// <summary>A component that is there already keeps its type.</summary>
    public static UpdateTimeLabel Add(Node obj, DateTime pivotTime, eType type)
    {
        var label = obj.Get<UpdateTimeLabel>();
        if (label is null)
        {
            label = obj.Add<UpdateTimeLabel>();
            label._type = type;
        }

        label._pivotTime = pivotTime;
        label.UpdateTime();
        return label;
    }

    /// <summary>The label keeps its last text.</summary>
    public static void Remove(Node obj) => obj.Get<UpdateTimeLabel>()?.Destroy();

    public void UpdateSeconds(float seconds) => _updateSeconds = seconds;

    public void SetUpdateTime(bool isUpdateTime) => _updateTime = isUpdateTime;

    /// <summary>Empties the label once the moment is reached, and calls back at each refresh from then on.</summary>
    public void SetAutoHide(bool isAutoHide, Action? call) => (_autoHide, _endCall) = (isAutoHide, call);

    public void ChangeOptionLanguageId(int id)
    {
        _optionLanguageId = id;
        if (id > 0)
        {
            UpdateTime();
        }
    }

    public void ChangeEndLanguageId(int id)
    {
        _endLanguageId = id;
        if (id > 0)
        {
            UpdateTime();
        }
    }

    /// <summary>Days, hours or minutes in words; empty above 90 days and for nothing left. Other types are a clock.</summary>
    public static string GetString(eType type, TimeSpan span)
    {
        var id = GetLanguageId(type);
        if (id == 0)
        {
            return span <= TimeSpan.Zero
                ? "00:00:00"
                : $"{Num.ToInt(span.TotalHours):00}:{span.Minutes:00}:{span.Seconds:00}";
        }

        return span switch
        {
            { TotalDays: > 90 } => "",
            { TotalDays: > 1 } => Texts.Format(id, span.Days),
            { TotalHours: > 1 } => Texts.Format(id + 1, Num.ToInt(span.TotalHours)),
            { TotalMinutes: > 1 } => Texts.Format(id + 2, Num.ToInt(span.TotalMinutes)),
            { TotalSeconds: > 1 } => Texts.Get(id + 3),
            _ => "",
        };
    }

    /// <summary>The first of the type's four texts: days, hours, minutes, less than that. 0 for a clock.</summary>
    public static int GetLanguageId(eType type) => type switch
    {
        eType.Remain => 55712,
        eType.Reset => 57508,
        eType.Refresh => 55630,
        eType.Opening => 822031,
        _ => 0,
    };

    public virtual void UpdateTime()
    {
        if (Node.Get<UILabel>() is not { } label || _pivotTime == DateTime.MinValue)
        {
            return;
        }

        var left = _pivotTime - Util.GetCurrentTime();
        if (_autoHide && left <= TimeSpan.Zero)
        {
            label.Text = "";
            _endCall?.Invoke();
            return;
        }

        label.Text = GetText(left);
    }

    protected override void OnUpdate()
    {
        if (!_updateTime && (_type == eType.None || GetLanguageId(_type) != 0))
        {
            return;
        }

        if (_type is eType.None or eType.Size)
        {
            Node.Get<UILabel>()?.Text = "";
            return;
        }

        if (_seconds <= 0)
        {
            UpdateTime();
            _seconds = _updateSeconds;
        }

        _seconds -= Time.Delta;
    }

    private string GetText(TimeSpan left)
    {
        var time = GetString(_type, left);
        if (time.Length > 0)
        {
            return _optionLanguageId > 0 ? Texts.Format(_optionLanguageId, time) : time;
        }

        return _type == eType.Remain && left <= TimeSpan.Zero ? Texts.Get(_endLanguageId) : "";
    }
}
