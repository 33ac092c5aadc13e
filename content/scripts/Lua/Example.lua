-- How screens and scripts work together; --scene Scripts shows it.

-- For CallLua: gets the action and its parameters, and returns one value.
function hello(action, values)
    return "Hello, " .. values[1] .. "!"
end

-- For CallLuaEx: lives as long as its state. What stands outside the functions is its memory.
local frames = 0

function enter(action, values)
    frames = 0
end

function update(action, values)
    frames = frames + 1
    action:SetValue(frames)
end

-- For CallLuaReq: the question to the server, and what becomes of the answer.
function question(values)
    return ""
end

function Offer(values)
    return GameManager.Ins:GetLuaUserDataInt("Offer")
end

-- A script asks by itself, too. The function gets the answer of that name, once.
function ask()
    LuaMessage.SendMessage("Offer", "", "Offer", function(answer)
        GameManager.Ins:SetLuaUserDataString("OfferText", answer)
    end, 10)
end
