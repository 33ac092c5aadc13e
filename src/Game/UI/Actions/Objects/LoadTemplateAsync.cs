namespace ZyQ;

/// <summary>Loads a template beside the frames, or what a pool of that name holds. It ends when nothing at all is being loaded.</summary>
public class LoadTemplateAsync : MachineAction
{
    [Authored] public Param<string> templatePath = "";
    [Authored] public Param<string> templateName = "";
    [Authored] public Param<SceneObject> storeObject = new();
    [Authored] public bool isPool;
    [Authored] public bool noUnload;

    public override void Enter()
    {
        if (isPool)
        {
            ObjectPool.LoadAsyncSpawnPoolByPath(templatePath.Value, templateName.Value, true);
            Finish();
            return;
        }
        ObjectPool.LoadResourceAsync(templatePath.Value, templateName.Value, noUnload,
            template => storeObject.Value = template.Alive() is null ? null : Assets.Instantiate(template));
    }

    public override void Update()
    {
        if (GameManager.Ins.Alive() is { } root && root.GetLoadingProcess() == 1 && root.IsLoadingFinished())
            Finish();
    }
}
