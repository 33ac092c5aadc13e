/*
 * Lays out the sprites of map pieces in four centred rows for comparison. Build sets up the camera
 * and works out each place, and Show makes a bare object with just the sprite of the named
 * template, so none of the template's other components run.
 */
using Engine;

namespace Desktop.Scenes;

/// <summary>What stands and lies on the battle maps: buildings in the upper rows, pickups, traps and shots below.</summary>
public sealed class Pieces : TestScene
{
    private const float Wide = 175;

    private static readonly string[][] Rows =
    [
        ["Moba/Moba_Base/Base_Blue", "Moba/Moba_Base/Base_Red", "Moba/Moba_Boss/Altar_Golem", "AbyssDungeon/AbyssDungeon_Boss/Altar_Maw", "Skill/Fountain_Heal"],
        ["Skill/Item_DarkJavelin", "Skill/Item_StunHammer", "Skill/Item_IceCrystal", "Skill/Item_ThornBlade", "Skill/Item_ShockWave", "Skill/Item_Rush", "Skill/Item_Masquerade", "Skill/Item_Nightmare"],
        ["Skill/Halo_Haste", "Skill/Halo_Might", "Skill/Halo_Mend", "Skill/Halo_Crown", "Skill/Item_Force", "Skill/Item_Grow"],
        ["Skill/Trap_Spikes", "Skill/Trap_Bomb", "Skill/Trap_Frost", "Skill/Tower_Fireball", "Skill/Guard_Shot", "Skill/Maw_Spit", "Skill/Card_DarkJavelin_Shot", "Skill/Card_StunHammer_Shot"],
    ];

    public override void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Background = new Color(0.52f, 0.71f, 0.34f);
        camera.Size = 300;
        for (int row = 0; row < Rows.Length; row++)
        {
            float step = row == 0 ? Wide : Wide * 0.65f;
            // Half the row's length is taken off to centre it: the five buildings stand from x =
            // -350 to 350 at y = 130, the eight items below from about -398 to 398 at y = 5.
            for (int i = 0; i < Rows[row].Length; i++)
                Show(Rows[row][i], (i - (Rows[row].Length - 1) * 0.5f) * step, 110 - row * 105 + (row == 0 ? 20 : 0));
        }
    }

    private static void Show(string template, float x, float y)
    {
        var piece = new SceneObject(template);
        piece.Transform.Position = new Vec3(x, y);
        // A template that is missing or has no renderer leaves an empty place instead of stopping
        // the scene.
        piece.Add<SpriteRenderer>().Sprite = Assets.Load<Template>("Prefab/" + template)?.Get<SpriteRenderer>()?.Sprite;
    }
}
