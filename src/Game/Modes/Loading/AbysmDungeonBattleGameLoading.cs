namespace ZyQ;

/// <summary>Loading of the abyss; shows how far all players are.</summary>
public class AbysmDungeonBattleGameLoading : ScreenGameLoading
{
    protected override string ScreenEvent => "ShowAbysmDungeonBattleLoadingUI";

    public override float GetProcess() => Match.LoadedShare;
}
