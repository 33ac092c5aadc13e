/*
 * On creation this records the local scale of each particle system beneath it, inactive ones too,
 * and on start it sets each to that scale times one factor, so later screen changes have no
 * effect.
 */
namespace ZyQ;

/// <summary>Effects of the interface shrink on screens that are narrower than the one they were made for.</summary>
public class UIParticleScale : Component
{
    private const float MadeFor = 1.7786666f;

    public class ScaleData
    {
        public Transform transform;
        public Vec3 beginScale = Vec3.One;
    }

    protected readonly List<ScaleData> scaleDatas = new();

    protected override void OnCreated()
    {
        var systems = new List<ParticleSystem>();
        Object.GetAllInChildren(systems, inactive: true);
        foreach (var system in systems)
            scaleDatas.Add(new ScaleData { transform = system.Transform, beginScale = system.Transform.LocalScale });
    }

    protected override void OnStart()
    {
        float shape = (float)Screen.Width / Screen.Height;
        // A 4:3 screen gives 1.3333 / 1.7787, about 0.75; wider screens never enlarge.
        float factor = shape >= MadeFor ? 1 : shape / MadeFor;
        foreach (var data in scaleDatas)
        {
            // A system may have been destroyed since it was recorded.
            if (data.transform.Alive() is { } found)
                found.LocalScale = data.beginScale * factor;
        }
    }
}
