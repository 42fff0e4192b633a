namespace Zarn;

/// <summary>Asks the state service whether this client is still supported, and where its assets are.</summary>
public sealed class FsmCheckServerState : AssetUpdateStateNode
{
    const int Retries = 3;

    protected override async Task Run(object? param)
    {
        bool goesOn;
        try
        {
            goesOn = await Check();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            RetryOrQuit(await Step.ConnectGatewayFailed(error));
            return;
        }

        if (goesOn)
            machine.ChangeState<FsmUpdatePackageVersion>();
        else
            machine.ChangeState<FsmCheckServerState>();
    }

    /// <summary>Checks the server's state. False if the player went for a newer client; the step then asks again.</summary>
    async Task<bool> Check()
    {
        Step.CheckVersionState();
        var checker = ServerStateChecker.Inst;
        await checker.Check(Retries, first: true, silence: false);
        if (!ResourcePackageUtils.UseCustomCdnForAssetUpdate && !string.IsNullOrEmpty(checker.AssetCDN))
        {
            Log.Info($"serverState.AssetCDN {checker.AssetCDN}");
            ResourcePackageUtils.AssetCDN = checker.AssetCDN;
        }

        if (!checker.IsVersionUpgrade(out var isMandatory, out var url)) return true;
        if (isMandatory)
            await Step.VersionMandatoryUpdate(url);
        else if (await Step.VersionOptionalUpdate(url))
            return true;

        ZarnApplication.OpenURL(url);
        return false;
    }
}
