namespace Brimoth;

/// <summary>The steps of the login that go on when something outside its scene is settled.</summary>
public interface ILoginSteps
{
    void CheckPolicyAgree();

    void StartLogin();

    void SetConnectInfo();
}
