namespace Brimoth.GameServer;

/// <summary>Developer calls change an account at will: only a server started for it answers them.</summary>
public abstract class DevRule<TRequest, TAnswer> : Rule<TRequest, TAnswer> where TRequest : ReqParam where TAnswer : AckParam, new()
{
    protected sealed override TAnswer Answer(Call call, TRequest request) =>
        call.Service.IsDev ? Change(call, request) : throw new Refusal(Texts.Closed);

    protected abstract TAnswer Change(Call call, TRequest request);
}
