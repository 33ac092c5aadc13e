using Engine.Actions;

namespace ZyQ;

/// <summary>Reads values of the battle's board into variables.</summary>
internal static class Stats
{
    /// <summary>In the way that suits the variable; without an object from the values of the whole battle.</summary>
    public static void Read(SceneObject of, StatField field, Variable into)
    {
        int id = (int)field;
        bool isGlobal = of.Alive() is null;
        switch (into?.Kind)
        {
            case VariableKind.Int:
                into.Int = isGlobal ? BettleField.GetIntValue(id) : BettleField.GetIntValue(of, id);
                break;
            case VariableKind.Float:
                into.Float = isGlobal ? BettleField.GetFloatValue(id) : BettleField.GetFloatValue(of, id);
                break;
            case VariableKind.Text:
                into.Text = isGlobal ? BettleField.GetStrValue(id) : BettleField.GetStrValue(of, id);
                break;
            case VariableKind.Bool:
                into.Bool = isGlobal ? BettleField.GetBoolValue(id) : BettleField.GetBoolValue(of, id);
                break;
        }
    }
}

/// <summary>Values of a player in the battle: kills, deaths, damage ...</summary>
public class GetPlayerBattleData : RepeatedAction
{
    [Authored] public Param<Camp> camp = new();

    /// <summary>Counts from 1.</summary>
    [Authored] public Param<int> index = new();

    [Authored] public StatField[] statFields = [];
    [Authored, Kinds(VariableKind.Int, VariableKind.Float, VariableKind.Text, VariableKind.Bool)] public Variable[] storeObjects = [];

    public override string ErrorCheck()
    {
        if (statFields.Length == 0)
            return "statFields 长度不能为 0！";
        if (storeObjects.Length == 0)
            return "storeObjects 长度不能为 0！";
        return statFields.Length != storeObjects.Length ? "storeObjects 和 statFields 数量不同！" : null;
    }

    protected override void Do()
    {
        if (ActorManager.GetPlayerByCampAndIndex(camp.Value, index.Value - 1).Alive() is not { } player)
            return;
        for (int i = 0; i < statFields.Length && i < storeObjects.Length; i++)
            Stats.Read(player.Object, statFields[i], storeObjects[i]);
    }
}

/// <summary>One value of an object in the battle or, without an object, of the battle itself.</summary>
public class GetStatFieldInfo : RepeatedAction
{
    [Authored] public Param<StatField> statField = new();
    [Authored] public Param<SceneObject> actingObject = new();

    /// <summary>Of this player's hero, whatever else is written.</summary>
    [Authored] public Param<bool> isMainPlayer = new();

    [Authored, Kinds(VariableKind.Int, VariableKind.Float, VariableKind.Text, VariableKind.Bool)] public Variable storeObject;

    protected override void Do() =>
        Stats.Read(isMainPlayer.Value ? GameManager.Ins.mainPlayer.Alive()?.Object : actingObject.Value, statField.Value, storeObject);
}
