-- Who has just been given a name is welcomed in the line above the menu. From then on he is greeted.
local welcomes = {
    English = "Welcome to the wood, %s!",
    Chinese = "欢迎来到森林，%s！",
    ChineseT = "歡迎來到森林，%s！",
    Indonesian = "Selamat datang di hutan, %s!",
    Vietnamese = "Chào mừng %s đến với khu rừng!",
    Thai = "ยินดีต้อนรับสู่ป่า %s!",
}

function Welcome(name)
    Login.AddSystemMessage(PutIn(welcomes[GameManager.CurrentLanguage()] or welcomes.English, name))
end
