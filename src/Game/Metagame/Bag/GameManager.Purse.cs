namespace ZyQ;

/// <summary>The player's money and bonuses, for screens and scripts.</summary>
public partial class GameManager
{
    [Scripted] public int Gold { get => Login.gold; set => Login.gold = value; }
    [Scripted] public int Diamond { get => Login.diamond; set => Login.diamond = value; }

    /// <summary>The rubies. Tickets are <see cref="AdmissionTicket"/>.</summary>
    [Scripted] public int Tickets { get => Login.ruby; set => Login.ruby = value; }

    [Scripted] public int OriginalCurrency { get => Login.userData.originalCurrency; set => Login.userData.originalCurrency = value; }
    [Scripted] public int AdmissionTicket { get => Login.admissionTicket; set => Login.admissionTicket = value; }
    [Scripted] public int HonorIntegral { get => Login.honorIntegral; set => Login.honorIntegral = value; }

    // Bonuses: battles that are left, and seconds.
    [Scripted] public int CoinAddedField => Login.coinAddedField;
    [Scripted] public int ExpAddedField => Login.expAddedField;
    [Scripted] public int CoinAddedTimeSeconds => Math.Max(0, Login.coinAddedTimeFinishSeconds - Login.GameServerSeconds);
    [Scripted] public int ExpAddedTimeSeconds => Math.Max(0, Login.expAddedTimeFinishSeconds - Login.GameServerSeconds);

    /// <summary>Behind a victory that counts.</summary>
    [Scripted]
    public void RecalculateCoinExpAddField()
    {
        if (roundResult != RoundResult.Win || Login.roomType != game.RoomType.rt_match)
            return;
        Login.coinAddedField = Math.Max(0, Login.coinAddedField - 1);
        Login.expAddedField = Math.Max(0, Login.expAddedField - 1);
    }
}
