namespace ZyQ;

/// <summary>What screens ask about mail.</summary>
public partial class GameManager
{
    [Scripted] public bool HasNewMail() => Login.HasNewMail();

    [Scripted] public void OpenMailSetDateTimeStr() => Login.OpenMailSetDateTimeStr();
}
