-- Whoever has logged in is greeted in the line above the menu. The server sends his name.
local greetings = {
    English = { "Good to see you, %s!", "%s is back in the wood!", "The mushrooms missed you, %s." },
    Chinese = { "欢迎回来，%s！", "%s 回到森林了！" },
    ChineseT = { "歡迎回來，%s！", "%s 回到森林了！" },
    Indonesian = { "Senang melihatmu, %s!", "%s kembali ke hutan!" },
    Vietnamese = { "Rất vui gặp lại bạn, %s!", "%s đã trở lại khu rừng!" },
    Thai = { "ดีใจที่ได้เจอ %s!", "%s กลับมาที่ป่าแล้ว!" },
}

function Greeting(name)
    local own = greetings[GameManager.CurrentLanguage()] or greetings.English
    Login.AddSystemMessage(PutIn(Pick(own, #name), name))
end
