namespace Brimoth;

/// <summary>A call with its two records.</summary>
public abstract class WWWData<TReq, TAck> : WWWData
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    private static readonly bool CarriesGoods = typeof(TAck).GetFields().Any(static field => field.FieldType == typeof(List<Item>));

    private readonly TReq _reqParam = new();
    private TAck _ackParam = new();
    private bool _isNews;

    internal sealed override ReqParam Request => _reqParam;

    internal sealed override Type AckType => typeof(TAck);

    private protected sealed override bool AnswerCarriesGoods => CarriesGoods;

    /// <summary>The request to fill, with the player as he is now.</summary>
    public TReq GetReq()
    {
        CUser.SetData(_reqParam._User, ref _reqParam._User, Global.Instance._User, isAck: false);
        return _reqParam;
    }

    /// <summary>Fills the request and sends it. False when the guard refused it.</summary>
    /// <param name="button">Can't be pressed until the answer is there.</param>
    public bool Send(Action<TReq>? fill = null, UIButton? button = null)
    {
        var req = GetReq();
        fill?.Invoke(req);
        BtnLock(button);
        return Req();
    }

    /// <summary>The answer. The first call also updates the player record from it.</summary>
    public TAck GetAck()
    {
        if (_isNews)
        {
            _isNews = false;
            var global = Global.Instance;
            global._blockChatInfo = _ackParam._blockChatInfo;
            CUser.SetData(global._User, ref global._User, _ackParam._User, isAck: true);
        }

        return _ackParam;
    }

    /// <summary>
    /// Writes a successful answer into the managers and refreshes what is shown. A code other than success that is left in
    /// the answer makes the call fail.
    /// </summary>
    /// <param name="req">As it was sent, with the player of that moment.</param>
    protected virtual void Ack(TReq req, TAck ack) { }

    protected sealed override AckParam Ack()
    {
        var ack = GetAck();
        Ack(_reqParam, ack);
        return ack;
    }

    protected sealed override void SetAnswer(AckParam answer)
    {
        _ackParam = (TAck)answer;
        _isNews = true;
    }
}
