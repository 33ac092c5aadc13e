namespace ZyQ;

/// <summary>Base of actions that load by a folder's path and a name. What isn't there is stored as none.</summary>
public abstract class LoadAction : MachineAction
{
    /// <summary>The pack that it came from stays loaded.</summary>
    [Authored] public bool noUnload;

    protected T Load<T>(string path, string name) where T : EngineObject => Told(ResourceMgr.Instance.GetObj<T>(path + name, name, noUnload), path + name);

    protected T Told<T>(T found, string path) where T : EngineObject
    {
        if (found.Alive() is null)
            LogError($"there is no asset '{path}'");
        return found.Alive();
    }
}

/// <summary>An asset of any kind.</summary>
public class LoadAsset : LoadAction
{
    [Authored] public Param<string> assetPath = "";
    [Authored] public Param<string> assetName = "";
    [Authored] public Param<EngineObject> assetObject = new();

    public override void Enter()
    {
        assetObject.Value = Load<EngineObject>(assetPath.Value, assetName.Value);
        Finish();
    }
}

public class LoadImageSprite : LoadAction
{
    [Authored] public Param<string> imagePath = "";
    [Authored] public Param<string> imageName = "";
    [Authored] public Param<EngineObject> sprite = new();

    public override void Enter()
    {
        sprite.Value = Load<Sprite>(imagePath.Value, imageName.Value);
        Finish();
    }
}

/// <summary>A new object from a template.</summary>
public class LoadTemplate : LoadAction
{
    [Authored] public Param<string> templatePath = "";
    [Authored] public Param<string> templateName = "";
    [Authored] public Param<SceneObject> storeObject = new();

    public override void Enter()
    {
        string path = templatePath.Value + templateName.Value;
        storeObject.Value = Told(ResourceMgr.Instance.Instantiate(path, templateName.Value, noUnload), path);
        Finish();
    }
}
