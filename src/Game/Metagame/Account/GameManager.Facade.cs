namespace ZyQ;

/// <summary>The account's values that battle code reads through the root.</summary>
public partial class GameManager
{
    [Scripted]
    public string RoleName { get => Login.roleName; set => Login.roleName = value; }

    /// <summary>The icon resource of the player's icon frame.</summary>
    [Scripted]
    public string RoleIconFrame { get => DataManager.GetUserIconRes(Login.roleIconFrame); set { } }
}
