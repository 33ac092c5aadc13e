-- What the shop recommends today. The server knows; screens read it as the script value "Offer".

-- For CallLuaReq: the question, and what its answer leaves in the screen's variable.
function ask()
    return ""
end

-- Any answer under this name comes here first.
function Offer(answer)
    GameManager.Ins:SetLuaUserDataInt("Offer", tonumber(answer) or 0)
    Login.LuaCallReqSuccess()
end
