namespace Engine.Actions;

/// <summary>An id that stays with this device and tells nothing about it.</summary>
public sealed class GetDeviceId : MachineAction
{
    public Param<string> deviceId = new();

    public override void Enter()
    {
        deviceId.Value = Device.Id;
        Finish();
    }
}

/// <summary>The folder with the files that come with the program.</summary>
public sealed class GetStreamingAssetPath : MachineAction
{
    public Param<string> storeResult = new();

    public override void Enter()
    {
        storeResult.Value = Folders.Packaged;
        Finish();
    }
}
