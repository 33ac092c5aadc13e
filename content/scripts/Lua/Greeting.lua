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
    -- A name may bear a percent sign: it is put in, not read as a pattern.
    local before, after = Pick(own, #name):match("^(.-)%%s(.*)$")
    Login.AddSystemMessage(before .. name .. after)
end
