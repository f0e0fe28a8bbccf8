namespace Brimoth.GameServer;

/// <summary>No sign-in service can be asked here, so every link is refused.</summary>
public sealed class Integration : Rule<IntegrationReq, IntegrationAck>
{
    protected override IntegrationAck Answer(Call call, IntegrationReq request) => throw new Refusal(Texts.Closed);
}
