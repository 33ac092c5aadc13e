namespace Server;

/// <summary>What players are told whose machines compute different battles. The line runs once they have left the battle. Its words come from here: mostly somebody's content is old and lacks them.</summary>
internal static class DifferentBattles
{
    private const int TopLine = 1;

    public static game.GMNoticeNtf Notice { get; } = new()
    {
        area = TopLine,
        notices =
        {
            Say("English", "Your machines showed different battles. Get the same version of the game for all of you."),
            Say("Vietnamese", "Máy của các bạn hiện những trận khác nhau. Hãy dùng cùng một phiên bản trò chơi."),
            Say("Thai", "เครื่องของพวกคุณแสดงศึกไม่ตรงกัน โปรดใช้เกมเวอร์ชันเดียวกัน"),
            Say("Indonesian", "Mesin kalian menampilkan pertarungan yang berbeda. Pakailah versi game yang sama."),
            Say("Chinese", "你们的设备上显示的战斗不一致。请使用同一版本的游戏。"),
            Say("ChineseT", "你們的裝置上顯示的戰鬥不一致。請使用同一版本的遊戲。"),
        },
    };

    private static game.NoticeData Say(string language, string text) => new() { language = language, content = text };
}
